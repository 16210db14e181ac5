#pragma once

// What a thing to use asks for.
enum class Kestrin_BuyType { None, Free, Currency, Item, Ads, IAP };
