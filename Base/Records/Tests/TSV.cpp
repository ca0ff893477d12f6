/*
 * Checks the readers and writers for tab-separated tables and key-value lines, and the helpers
 * that split and parse short texts. Table rows are mapped to a struct through its Columns. The two
 * kinds of parser treat failure differently: the table decoder logs and throws, while the number
 * helpers log and return 0. Fixed random seeds keep the noise tests repeatable.
 */
#include "Base/Records/TSV.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <random>

#include "Base/Records/BasicCSV.h"
#include "Base/Records/ParseHelper.h"
#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Log.h"

namespace Nimb::Base {

namespace {

enum class Fruit { Apple, Pear };

struct Row {
    BlockKey Key;
    std::string Name;
    bool IsRipe = false;
    float Weight = 0;
    Fruit Kind = Fruit::Apple;
    std::optional<int> Count;

    // The order of this tuple is the order of the cells in a line, both for reading and for
    // writing; moving a member here shifts the columns.
    static constexpr auto Columns() {
        return std::tuple(&Row::Key, &Row::Name, &Row::IsRipe, &Row::Weight, &Row::Kind, &Row::Count);
    }
    bool operator==(const Row&) const = default;
};

struct ErrorCount {
    int Value = 0;
    // The callback holds this, so a counter has to stay where it was created. Lines that are no
    // errors add 0.
    Log::Listener Listener{[this](const LogLine& line) { Value += line.Kind == LogKind::Error; }};
};

}

TEST(TSV, ReadsRecordsFromTheirColumns) {
    // The line without a key and the blank one are skipped, and all three kinds of line end are
    // accepted. A pair of quotes is removed but a lone quote stays, 2 counts as true, the comma in
    // 1,000.5 is dropped, an enum may be given as name or number, and the seventh cell is ignored.
    const auto rows = TSVDecoder::ToArray<Row>(
        "Key\tName\tIsRipe\tWeight\tKind\tCount\r\n\r\n7\t\"x\"\t2\t1,000.5\tPear\t\t ignored\n\tno "
        "key\r8\t\"\t0\t1e2\t0\t3");
    const std::vector<Row> expected{{BlockKey(7), "x", true, 1000.5F, Fruit::Pear, {}},
                                    {BlockKey(8), "\"", false, 100, Fruit::Apple, 3}};
    EXPECT_EQ(expected, rows);
    EXPECT_EQ("7\tx\t1\t1000.5\tPear\t\n", TSVEncoder::ToRow(rows[0]));
    // For a plain value the first column is a name and the second is read.
    EXPECT_EQ((std::vector{5, 6}), TSVDecoder::ToArray<int>("name\tvalue\na\t5\nb\t6"));
}

TEST(TSV, RoundsFractionsWithAnError) {
    ErrorCount errors;
    // Halves go to the even neighbour, 2.5 to 2 and 3.5 to 4. Each rounding logs an error, but the
    // value is used.
    EXPECT_EQ((std::vector{2, 4, -2}), TSVDecoder::ToArray<int>("name\tvalue\na\t2.5\nb\t3.5\nc\t-1.5"));
    EXPECT_EQ(3, errors.Value);
}

TEST(TSV, LogsAndThrowsForABrokenLine) {
    // The lines fail for too few cells, a bad key, a bad weight, an unknown enum name and a count
    // too large for an int.
    for (const char* line :
         {"7\tx", "x\tx\t1\t1\tPear\t", "7\tx\t1\tx\tPear\t", "7\tx\t1\t1\tPlum\t", "7\tx\t1\t1\tPear\t99999999999"}) {
        ErrorCount errors;
        EXPECT_ANY_THROW(TSVDecoder::ToArray<Row>("heading\n" + std::string(line))) << line;
        EXPECT_LE(1, errors.Value) << line;
    }
    EXPECT_THROW(TSVDecoder::ToArray<Row>(""), ArgumentNullException);
}

TEST(TSV, SurvivesAnyText) {
    std::mt19937 random(11);
    for (int round = 0; round < 500; ++round) {
        std::string text(random() % 60, ' ');
        // The 17 characters are those that mean something to the parsers, plus a byte that is no
        // valid UTF-8. The tab stands twice to get more cells.
        std::ranges::generate(text, [&] { return "\t\t\n\r\"107.,-ePear\xFF"[random() % 17]; });
        // Bad text may throw an Exception. Anything else that is thrown leaves the test and fails
        // it.
        try {
            TSVDecoder::ToArray<Row>(text);
        } catch (const Exception&) {
        }
        BasicCSVReader reader(text);
        try {
            while (reader.TryRead()) {
            }
        } catch (const Exception&) {
        }
    }
}

TEST(BasicCSV, ReadsWhatItWrote) {
    std::string text;
    BasicCSVBuilder builder(text);
    builder.Append("k", "v");
    builder.Append("n", -12);
    EXPECT_EQ("k,v\nn,-12\n", text);

    // An unfinished last line without a comma ends the reading quietly. One that has a comma but
    // no line end, as in "a,b" below, throws.
    text += "k2";
    BasicCSVReader reader(text);
    EXPECT_EQ(std::pair(std::string_view("k"), std::string_view("v")), reader.TryRead());
    EXPECT_EQ("-12", reader.TryRead()->second);
    EXPECT_FALSE(reader.TryRead());
    EXPECT_THROW(BasicCSVReader("a,b").TryRead(), Exception);
}

TEST(ParseHelper, SplitsAndReadsShortTexts) {
    using namespace ParseHelper;
    // Splits at the first separator, and the last piece keeps the others.
    EXPECT_EQ(std::pair(std::string_view("a"), std::string_view("b.c")), Split2("a.b.c", '.'));
    EXPECT_EQ("c.d", std::get<2>(Split3("a.b.c.d", '.')));
    EXPECT_EQ(std::pair(3, -4), Split2Int("3,-4", ','));
    EXPECT_THROW(Split2Int("3", ','), FormatException);

    ErrorCount errors;
    EXPECT_EQ(12, ParseLastInt("item_12", '_'));
    // Without the separator the whole text is taken as the number.
    EXPECT_EQ(12, ParseLastInt("12", '_'));
    EXPECT_EQ(150, ParseFloat("1.5e2"));
    EXPECT_EQ(0, errors.Value);
    EXPECT_EQ(0, ParseHelper::ParseInt("x"));
    EXPECT_EQ(0, ParseHelper::ParseInt(""));
    // A comma is an error here, although the table decoder accepts it in 1,000.5.
    EXPECT_EQ(0, ParseFloat("1,5"));
    EXPECT_EQ(3, errors.Value);
}

}
