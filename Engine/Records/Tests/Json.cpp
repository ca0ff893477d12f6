/*
 * Checks the reading and writing of JSON through record descriptions. The types at the top make
 * one row with a described base, one without a description, an optional, lists, a dictionary and a
 * field with a form of its own. rowText is such a row as text, read and written back by one test
 * and damaged at random by another. ErrorOf turns a failed read into its message for the tests to
 * compare.
 */
#include "Engine/Records/Json.h"

#include <gtest/gtest.h>

#include <random>

#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {

enum class Size { Small, Large };

struct Named {
    std::string Name = "nobody";
    // Not described, so it stays out of the text; it counts how often AfterReading has run.
    int calls = 0;
    void Count() { ++calls; }
    static void Describe(Record<Named>& record) {
        record.Field("name", &Named::Name);
        record.AfterReading<&Named::Count>();
    }
};

struct Priced {
    virtual ~Priced() = default;
    std::int64_t Price = 10;
};

// The text "12 %" for 12.
struct PercentForm {
    // stoi stops at the blank, so "12 %" gives 12. For "x" it throws, and the message expected in
    // NamesTheFaultyMember ends in the text of that exception.
    static void Read(JsonReader& reader, int& value) { value = std::stoi(std::string(reader.ReadText())); }
    static void Write(JsonWriter& writer, int value) { writer.WriteText(std::to_string(value) + " %"); }
};

struct Row : Priced, Named {
    Size Size = Size::Small;
    std::optional<float> Weight;
    std::vector<Named> Owners;
    Dictionary<std::string, int> Stock;
    int Discount = 0;
    Vector2Int Place;

    static void Describe(Record<Row>& record) {
        record.Extends<Named>();
        // Price lies in a base without a description, so &Row::Price is a std::int64_t Priced::*
        // and Field has to take members of bases too.
        record.Field("price", &Row::Price);
        record.Field("size", &Row::Size);
        record.Field("weight", &Row::Weight);
        record.Field("owners", &Row::Owners);
        record.Field("stock", &Row::Stock);
        record.Field("discount", &Row::Discount).As<PercentForm>();
        record.Field("place", &Row::Place);
    }
};

// Must be letter for letter what Json::Write gives, so the members stand in the order of
// Row::Describe. The price is above 2^32, and z before a shows that a dictionary keeps its order.
constexpr std::string_view rowText =
    R"({"name":"a \"b\"\n","price":5000000000,"size":"Large","weight":1.0,"owners":[{"name":"x"}],)"
    R"("stock":{"z":1,"a":2},"discount":"12 %","place":[1,-2]})";

std::string ErrorOf(std::string_view text) {
    try {
        Json::Read<std::vector<Row>>(text);
        return "no error";
    } catch (const JsonException& error) {
        return error.Message();
    }
}

}

TEST(Json, WritesWhatItReads) {
    const Row row = Json::Read<Row>(rowText);
    EXPECT_EQ("a \"b\"\n", row.Name);
    EXPECT_EQ(1, row.calls);
    EXPECT_EQ(1, row.Owners[0].calls);
    EXPECT_EQ(rowText, Json::Write(row));
}

TEST(Json, KeepsDefaultsOfAbsentAndNullMembers) {
    // Begins with a byte order mark and gives the size by its number, 1 for Large.
    const Row row = Json::Read<Row>("\xEF\xBB\xBF {\"price\":null,\"unknown\":{\"a\":[1,{}]},\"size\":1}");
    EXPECT_EQ(10, row.Price);
    EXPECT_EQ("nobody", row.Name);
    EXPECT_EQ(Size::Large, row.Size);
    EXPECT_EQ(R"({"name":"x"})", Json::Write(Json::Read<Named>(R"({"name":"x"})")));
    EXPECT_EQ(std::string::npos, Json::Write(row).find("weight"));
}

TEST(Json, IndentsByTwoBlanks) {
    EXPECT_EQ("{\n  \"b\": [\n    1,\n    2\n  ],\n  \"a\": []\n}",
              Json::Write(Dictionary<std::string, std::vector<int>>{{"b", {1, 2}}, {"a", {}}}, JsonLayout::Indented));
}

TEST(Json, NamesTheFaultyMember) {
    const std::pair<const char*, const char*> cases[] = {
        {R"([{},{"owners":[{"name":[5]}]}])", "[1].owners[0].name: not a text"},
        {R"([{"stock":{"a":1.5}}])", "[0].stock.a: not an integer"},
        {R"([{"stock":{"a":3000000000}}])", "[0].stock.a: the number is too large"},
        {R"([{"size":"Huge"}])", "[0].size: not a name that is known here"},
        {R"([{"place":[1]}])", "[0].place: the list is too short"},
        {R"([{"discount":"x"}])", "[0].discount: stoi"},
    };
    for (const auto& [text, message] : cases) EXPECT_EQ(message, ErrorOf(text)) << text;
    for (const char* broken :
         {"", "[", "[{]", "[{\"a\":nul}]", "[{\"a\" 1}]", "{}", "[{}}", "[],", "][", "[{\"x\":[1,}]}]"}) {
        EXPECT_NE("no error", ErrorOf(broken)) << broken;
    }
}

TEST(Json, TakesNumbersWhereTextsStand) {
    // The null leaves an empty text, and -1.50 keeps its last zero, as numbers are taken the way
    // they are spelled.
    EXPECT_EQ((std::vector<std::string>{"Event", "5", "", "-1.50", "true"}),
              Json::Read<std::vector<std::string>>("[\"Event\" , 5\n, null, -1.50 ,true\n]"));
}

TEST(Json, RefusesWhatIsNestedTooDeeply) {
    // Skipped members count towards the depth as well: 5000 lists are refused, 500 pass.
    const std::string unknown = R"({"unknown":)" + std::string(5000, '[') + std::string(5000, ']') + "}";
    EXPECT_THROW(Json::Read<Named>(unknown), JsonException);
    EXPECT_EQ("nobody", Json::Read<Named>(R"({"unknown":)" + std::string(500, '[') + std::string(500, ']') + "}").Name);
}

TEST(Json, SurvivesBrokenTexts) {
    std::mt19937 random(7);
    for (int round = 0; round < 5000; ++round) {
        std::string text = "[" + std::string(rowText) + "]";
        for (int change = 0; change < 3; ++change) text[random() % text.size()] = static_cast<char>(random() % 256);
        // ErrorOf catches JsonException alone, so anything else that is thrown fails the test. The
        // + 1 lets the uncut text occur too.
        ErrorOf(text.substr(0, random() % (text.size() + 1)));
    }
}

}
