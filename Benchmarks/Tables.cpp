/*
 * Times loading a table of 50,000 rows from JSON, by hand and through TableLoadUtils, and then
 * looking up keys in the loaded table. Both loaders read the string from Text, which is built once
 * and kept. KeyAt ties the parts together: the text takes its keys from it, and so does the
 * lookup, which therefore asks only for keys that exist.
 */
#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <simdjson.h>

#include <random>

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Data/Tables/Table.h"
#include "Data/Tables/TableLoadUtils.h"

namespace Nimb::Data {
namespace {

constexpr int rowCount = 50'000;

// The names in Text and in ReadByHand have to match these members. A member added here needs a
// place in both, and in Describe, to keep the comparison equal.
struct ItemInfo {
    FunctionalItemKey Key;
    TextKey Name, Desc;
    std::string Icon;
    int SortBy = 0;
    std::int64_t Price = 0;
    bool IsShown = false;
    std::vector<int> FunctionParam;

    static void Describe(Record<ItemInfo>& record) {
        using Self = ItemInfo;
        // Described apart from the others because it carries an extra rule.
        record.Field<&Self::Key>().With(TV::Key());
        record.Fields<&Self::Name, &Self::Desc, &Self::Icon, &Self::SortBy, &Self::Price, &Self::IsShown,
                      &Self::FunctionParam>();
    }
};

class ItemTable : public SimpleKeyValueTable<ItemTable, ItemInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

// Keys with gaps, as designers give them.
FunctionalItemKey KeyAt(int row) { return FunctionalItemKey(100'000 + row * 10); }

const std::string& Text() {
    static const std::string text = [] {
        std::string rows = "[";
        for (int i = 0; i < rowCount; ++i) {
            // Row 8 becomes Key 100080, SortBy 8, Price 40, IsShown true and FunctionParam [1,60].
            rows +=
                fmt::format(R"({}{{"Key":{},"Name":"$client.Item.Name{}","Desc":"$client.Item.Desc{}",)"
                            R"("Icon":"Icons/Item_{}","SortBy":{},"Price":{},"IsShown":{},"FunctionParam":[{},60]}})",
                            i == 0 ? "" : ",", KeyAt(i).GetValue(), i, i, i, i, i * 5, i % 2 == 0, i % 7);
        }
        return rows + "]";
    }();
    return text;
}

// Written out for this one table, with the same checks.
struct TableByHand {
    std::vector<ItemInfo> Rows;
    std::unordered_map<FunctionalItemKey, const ItemInfo*> ByKey;
};

TableByHand ReadByHand(std::string_view text) {
    // Copied for the spare bytes that simdjson wants behind its input. This copy is part of the
    // measured time.
    const simdjson::padded_string padded(text);
    simdjson::ondemand::parser parser;
    simdjson::ondemand::document document = parser.iterate(padded);
    TableByHand table;
    for (simdjson::ondemand::object object : document.get_array()) {
        ItemInfo& row = table.Rows.emplace_back();
        for (auto field : object) {
            const std::string_view key = field.unescaped_key();
            simdjson::ondemand::value value = field.value();
            // Leaves the member at its default, so a null and an absent name give the same row.
            if (value.is_null()) continue;
            if (key == "Key") {
                // JSON integers are read as 64 bits and then narrowed to the int that the key
                // takes.
                row.Key = FunctionalItemKey(static_cast<int>(std::int64_t(value.get_int64())));
            } else if (key == "Name") {
                // The view is valid only while the parser lives, so the key is made from it right
                // here.
                row.Name = TextKey(std::string_view(value.get_string()));
            } else if (key == "Desc") {
                row.Desc = TextKey(std::string_view(value.get_string()));
            } else if (key == "Icon") {
                row.Icon = std::string_view(value.get_string());
            } else if (key == "SortBy") {
                row.SortBy = static_cast<int>(std::int64_t(value.get_int64()));
            } else if (key == "Price") {
                row.Price = value.get_int64();
            } else if (key == "IsShown") {
                row.IsShown = value.get_bool();
            } else if (key == "FunctionParam") {
                for (std::int64_t number : value.get_array()) row.FunctionParam.push_back(static_cast<int>(number));
            }
        }
    }
    // Comes after the last row has been added, since a growing vector moves its rows and would
    // leave the pointers dangling. Reserving avoids rehashing while the index fills.
    table.ByKey.reserve(table.Rows.size());
    // If a key came twice, emplace would keep the first row.
    for (const ItemInfo& row : table.Rows) table.ByKey.emplace(row.Key, &row);
    return table;
}

void ReadTableByHand(benchmark::State& state) {
    for ([[maybe_unused]] auto _ : state) benchmark::DoNotOptimize(ReadByHand(Text()));
    state.SetItemsProcessed(state.iterations() * rowCount);
}
BENCHMARK(ReadTableByHand)->Name("Read a table of 50,000 rows, by hand")->Unit(benchmark::kMillisecond);

void ReadTable(benchmark::State& state) {
    for ([[maybe_unused]] auto _ : state) benchmark::DoNotOptimize(TableLoadUtils::ParseTable<ItemTable>(Text()));
    state.SetItemsProcessed(state.iterations() * rowCount);
}
BENCHMARK(ReadTable)->Name("Read a table of 50,000 rows")->Unit(benchmark::kMillisecond);

// The keys are drawn before the loop with a fixed seed, so generating them costs no measured time
// and each run asks in the same order. Random order jumps about in the table instead of walking
// through neighbouring rows.
void LookUp(benchmark::State& state) {
    const auto table = TableLoadUtils::ParseTable<ItemTable>(Text());
    std::mt19937 random(1);
    std::vector<FunctionalItemKey> keys(1'000'000);
    for (auto& key : keys) key = KeyAt(static_cast<int>(random() % rowCount));
    for ([[maybe_unused]] auto _ : state) {
        std::int64_t sum = 0;
        // Adding up the prices makes each lookup read its row, not just find it.
        for (const FunctionalItemKey key : keys) sum += (*table)[key].Price;
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(LookUp)->Name("Look up 1,000,000 keys")->Unit(benchmark::kMillisecond);

}
}
