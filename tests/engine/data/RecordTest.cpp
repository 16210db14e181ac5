/*
 * Reads JSON into plain structs by the names of their fields, and writes it back. ReadStrictly
 * refuses unknown keys with a DataError that names the file and the place in it, while FromJson
 * passes them over and answers false for broken text. Item brings together many kinds of fields,
 * BetterItem adds inheritance, and Container makes the way there and back.
 */
#include "engine/data/Asset.h"

#include <gtest/gtest.h>

namespace {

enum class Rarity { None = -1, Common, Rare };

struct Part {
  std::string id;
  int unlock = 0;
  bool operator==(const Part&) const = default;
};

// Keys leave out the prefixes m_ and _: m_name is read from "name" and _price from "price".
struct Item {
  std::string m_name = "unnamed";
  float _price = 1.5f;
  bool isLocked = false;
  Rarity rarity = Rarity::None;
  Vec3 offset{0};
  std::optional<int> limit;
  std::vector<Part> parts;
  std::array<int, 2> range{};
  std::map<Rarity, std::string> icons;
  // Made from the parts and not read: it's missing from the known keys in the messages below.
  Made<std::map<std::string, int>> byId;

  // Needs the parts, so it must run after the fields are read. Of two parts with the same id the
  // later one counts.
  void Loaded() {
    for (const Part& part : parts) byId[part.id] = part.unlock;
  }
};

struct BetterItem : Item {
  int level = 1;
  void Fields(const auto& visit) {
    // Hands on the inherited fields first; without this a strict reading would refuse keys such as
    // "name".
    ForEachField<Item>(*this, visit);
    visit("level", level);
  }
};

// The file name only serves the messages; the text comes from the caller.
template <class T>
T ReadStrictly(const std::string& text) {
  T record{};
  DataPlace::Read(text, "items.json", DataPlace::Unknown::Refused,
                  [&record](const DataPlace& place) { records::Read(place, record); });
  return record;
}

TEST(Record, IsReadByTheNamesOfItsFields) {
  const auto item = ReadStrictly<BetterItem>(R"({
    // a designer's remark
    "name": "Coil", "price": 2, "isLocked": true, "rarity": "Rare", "offset": [1, 2.5, -3], "limit": 4, "level": 9,
    "parts": [{"id": "spring"}, {"id": "handle", "unlock": 1}], "range": [5, 6], "icons": {"Common": "grey"}
  })");
  EXPECT_EQ(item.m_name, "Coil");
  EXPECT_EQ(item._price, 2);
  EXPECT_TRUE(item.isLocked);
  EXPECT_EQ(item.rarity, Rarity::Rare);
  EXPECT_EQ(item.offset, Vec3(1, 2.5f, -3));
  EXPECT_EQ(item.limit, 4);
  EXPECT_EQ(item.parts, (std::vector<Part>{{"spring", 0}, {"handle", 1}}));
  EXPECT_EQ(item.range[1], 6);
  EXPECT_EQ(item.icons.at(Rarity::Common), "grey");
  EXPECT_EQ(item.byId.at("handle"), 1);
  EXPECT_EQ(item.level, 9);
  // Keys that are left out keep the defaults of the struct.
  EXPECT_EQ(ReadStrictly<Item>("{}")._price, 1.5f);
}

TEST(Record, TellsWhatIsWrongAndWhere) {
  // Each message must match to the letter. Places lead down through lists, as in parts[1].unlock,
  // counted from 0, and known names come in the order of their declaration.
  const std::pair<const char*, const char*> cases[] = {
      {R"({"prise": 3})",
       "items.json, prise: there is no such key; known are name, price, isLocked, rarity, offset, "
       "limit, parts, range, icons"},
      {R"({"price": "ten"})", "items.json, price: expected a number, not \"ten\""},
      {R"({"parts": [{}, {"unlock": 1.5}]})", "items.json, parts[1].unlock: expected a whole number, not 1.5"},
      {R"({"parts": [{"unlock": 3000000000}]})",
       "items.json, parts[0].unlock: expected a number from -2147483648 to 2147483647, not 3000000000"},
      {R"({"rarity": "Epic"})", "items.json, rarity: there is no 'Epic'; known are None, Common, Rare"},
      {R"({"rarity": 12})", "items.json, rarity: there is no value 12; known are None, Common, Rare"},
      {R"({"offset": [1, 2]})", "items.json, offset: expected 3 values"},
      {R"({"parts": {}})", "items.json, parts: expected a list, not {}"},
      {"[1]", "items.json: expected a record in braces, not [1]"},
  };
  for (const auto& [text, reason] : cases) {
    try {
      ReadStrictly<Item>(text);
      ADD_FAILURE() << "accepted " << text;
    } catch (const DataError& error) {
      EXPECT_STREQ(error.what(), reason);
    }
  }
  try {
    ReadStrictly<Item>("{\n\"price\": }");
    ADD_FAILURE();
  } catch (const DataError& error) {
    // Only the beginning is compared, as the rest is the parser's own wording.
    EXPECT_NE(std::string(error.what()).find("items.json: parse error at line 2"), std::string::npos) << error.what();
  }
}

struct Container {
  int vs = 0;
  std::vector<Part> gears;
};

TEST(Record, IsStoredInTheOrderOfItsFields) {
  Container saved{3, {{"coil \"x\"", 1}, {"carpet", 0}}};
  const std::string text = ToJson(saved);
  EXPECT_EQ(text, R"({"vs":3,"gears":[{"id":"coil \"x\"","unlock":1},{"id":"carpet","unlock":0}]})");
  Container read;
  EXPECT_TRUE(FromJson(text, read));
  EXPECT_EQ(read.gears, saved.gears);
  // An unknown key is passed over here, and the known ones are still taken.
  EXPECT_TRUE(FromJson(R"({"vs": 4, "from a later version": 1})", read));
  EXPECT_EQ(read.vs, 4);
  for (const char* broken : {"", "{\"vs\":", "{\"vs\":\"x\"}", "{\"vs\":1e999}", "[]"})
    EXPECT_FALSE(FromJson(broken, read)) << broken;
  // Still 4 from the last good text: a failed reading must not leave its mark on the record.
  EXPECT_EQ(read.vs, 4);
}

TEST(Asset, WhatIsMissingHasAName) {
  EXPECT_THROW(ReadAsset<Item>("data/no such file"), DataError);
  struct Shop {
    Asset<Item> item;
  };
  // The named asset is loaded along with the record, so a wrong name shows at once and not at its
  // first use.
  EXPECT_THROW(ReadStrictly<Shop>(R"({"item": "no such file"})"), DataError);
}

}  // namespace
