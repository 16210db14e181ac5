#pragma once

#include "engine/data/DataPlace.h"
#include "engine/data/Fields.h"
#include "engine/maths/Maths.h"

#include <limits>
#include <map>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

// Plain records as JSON. A record's keys are its field names; lists, maps, optional values, vectors ([x, y, z]),
// enum values (by name or number) and records in records are understood, and what the file leaves out keeps its
// default. A type of its own kind says how it is read, and refuses what it doesn't know:
//
//   void ReadData(const DataPlace& place, SpriteName& name);
//
// A record with an operation `void Loaded()` has it called when it has been read.

// A field that the file doesn't know and `Loaded` fills: a table to look things up in.
template <class T>
struct Made : T {};

// Small records in the device store: no spaces, and the keys in the order in which the fields are declared.
template <class T>
std::string ToJson(const T& record);
// A text that can't be read is told to the log, and the record stays as it was. Unknown keys are left out.
template <class T>
bool FromJson(std::string_view text, T& record);

#include "engine/data/Record.inl"
