/*
 * Compares two ways to turn the same JSON text into rows: a reader written by hand on simdjson,
 * and the general one that follows Row::Describe. Table builds the text once, and ReadTable takes
 * either reader as a template argument, so both run in the same loop and report bytes per second.
 */
#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <simdjson.h>

#include "Engine/Records/Json.h"

namespace Nimb::Engine {
namespace {

// A new member has to be added in three places, or the two readers no longer do the same work: in
// Describe, in the text of Table and in ReadByHand.
struct Row {
    std::int64_t Key = 0;
    std::string Name;
    std::string IconAddress;
    int Price = 0;
    bool IsOnSale = false;
    double Weight = 0;
    std::vector<int> Levels;
    std::string Category;

    static void Describe(Record<Row>& record) {
        using Self = Row;
        record.Fields<&Self::Key, &Self::Name, &Self::IconAddress, &Self::Price, &Self::IsOnSale, &Self::Weight,
                      &Self::Levels, &Self::Category>();
    }
};

const std::string& Table() {
    static const std::string text = [] {
        std::string rows = "[";
        for (int i = 0; i < 100'000; ++i) {
            // Doubled braces stand for single ones in the output, and the first placeholder is the
            // comma before each row but the first. Row 7 gets Price 7, IsOnSale false, Weight 7.25
            // and Levels [1,2,0].
            rows += fmt::format(R"({}{{"Key":{},"Name":"Item number {}","IconAddress":"Icons/Shop/Item_{}","Price":{},)"
                                R"("IsOnSale":{},"Weight":{}.25,"Levels":[1,2,{}],"Category":"Furniture"}})",
                                i == 0 ? "" : ",", i, i, i, i % 500, i % 2 == 0, i % 90, i % 7);
        }
        return rows + "]";
    }();
    return text;
}

// Written out for this one type, with the same care: every value is checked, and members may come in any order.
std::vector<Row> ReadByHand(std::string_view text) {
    // simdjson reads a little past the end of its input, so the text is copied into a buffer with
    // spare room. Buffer and parser must stay alive while the document is read.
    const simdjson::padded_string padded(text);
    simdjson::ondemand::parser parser;
    simdjson::ondemand::document document = parser.iterate(padded);
    std::vector<Row> rows;
    for (simdjson::ondemand::object object : document.get_array()) {
        Row& row = rows.emplace_back();
        // The document is read forward only, so fields are taken as they come and compared by
        // name. Unknown names are passed over.
        for (auto field : object) {
            const std::string_view key = field.unescaped_key();
            simdjson::ondemand::value value = field.value();
            // A null leaves the member at its default.
            if (value.is_null()) continue;
            if (key == "Key") {
                // The conversion from a simdjson result throws if the value has another type.
                row.Key = value.get_int64();
            } else if (key == "Name") {
                // The view points into memory of the parser; assigning it to a string makes a copy
                // that outlives this function.
                row.Name = std::string_view(value.get_string());
            } else if (key == "IconAddress") {
                row.IconAddress = std::string_view(value.get_string());
            } else if (key == "Price") {
                row.Price = static_cast<int>(std::int64_t(value.get_int64()));
            } else if (key == "IsOnSale") {
                row.IsOnSale = value.get_bool();
            } else if (key == "Weight") {
                row.Weight = value.get_double();
            } else if (key == "Levels") {
                for (std::int64_t level : value.get_array()) row.Levels.push_back(static_cast<int>(level));
            } else if (key == "Category") {
                row.Category = std::string_view(value.get_string());
            }
        }
    }
    return rows;
}

template <auto Read>
void ReadTable(benchmark::State& state) {
    // Fetched before the loop, so that building the text is not timed.
    const std::string& text = Table();
    for ([[maybe_unused]] auto _ : state) benchmark::DoNotOptimize(Read(text));
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(text.size()));
}

BENCHMARK(ReadTable<ReadByHand>)->Name("Read 100,000 rows, by hand");
BENCHMARK(ReadTable<Json::Read<std::vector<Row>>>)->Name("Read 100,000 rows, by description");

}
}
