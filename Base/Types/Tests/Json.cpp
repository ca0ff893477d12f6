/*
 * Checks the JSON shapes that saved and received data rely on: strong types as bare values,
 * enumerators with a fallback or by strict name, optional values with a presence flag, and
 * acquisition guides as nested arrays. Most tests read a text and compare the object, and several
 * write it again and expect the identical text, so field order and omitted members count too.
 */
#include <gtest/gtest.h>

#include <sstream>

#include "Base/Types/AcquisitionGuide.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/JsonConvertWrap.h"
#include "Base/Types/OptionalValue.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Vector.h"

namespace Nimb::Base {

namespace {

enum class Grade { Common, Rare };

// A record with one field for each kind of strong type, plus an optional, a dictionary and an
// enumerator with a fallback.
struct Row {
    BlockKey Block;
    BlockPiece Price;
    BlockCategoryKey Category;
    std::optional<Level> Unlock;
    SegmentGuid Segment;
    Dictionary<BlockKey, Level> Levels;
    // Starts as Common while the converter below falls back to Rare, so a fallback can be told
    // from a field that was never set.
    Grade Grade = Grade::Common;

    static void Describe(Record<Row>& record) {
        using Self = Row;
        record.Field("block", &Self::Block);
        record.Field("price", &Self::Price);
        record.Field("category", &Self::Category);
        record.Field("unlock", &Self::Unlock);
        record.Field("segment", &Self::Segment);
        record.Field("levels", &Self::Levels);
        record.Field("grade", &Self::Grade).As<EnumWithDefaultValueConverter<Grade::Rare>>();
    }
};

}

TEST(Json, HoldsStrongTypesAsBareNumbersAndTexts) {
    // The price exceeds 32 bits, and "9" stands before "8", so the round trip also shows that the
    // dictionary keeps its order. There is no "unlock": an empty optional is left out when
    // written.
    constexpr std::string_view text =
        R"({"block":7,"price":5000000000,"category":"ALL","segment":"00010203-0405-0607-0809-0a0b0c0d0e0f",)"
        R"("levels":{"9":1,"8":2},"grade":"Common"})";
    const Row row = JsonConvertWrap::Deserialize<Row>(text);
    EXPECT_EQ(BlockCategoryKey::All, row.Category);
    EXPECT_EQ(Level(2), row.Levels.At(BlockKey(8)));
    EXPECT_EQ(text, JsonConvertWrap::Serialize(row));
}

TEST(Json, KeepsTheLowBitsOfKeysAndRefusesOtherKinds) {
    // 2^32 + 1 keeps only its low 32 bits, which are 1.
    EXPECT_EQ(BlockKey(1), JsonConvertWrap::Deserialize<BlockKey>("4294967297"));
    // A default text key holds the null text and is written as null, not as "".
    EXPECT_EQ("null", JsonConvertWrap::Serialize(BlockCategoryKey()));
    EXPECT_THROW(JsonConvertWrap::Deserialize<BlockKey>(R"("7")"), JsonException);
    EXPECT_THROW(JsonConvertWrap::Deserialize<BlockKey>("7.5"), JsonException);
    EXPECT_THROW(JsonConvertWrap::Deserialize<BlockCategoryKey>("3"), JsonException);
    // Dictionary keys are parsed as numbers, and "a" isn't one.
    EXPECT_THROW(JsonConvertWrap::Deserialize<Row>(R"({"levels":{"a":1}})"), JsonException);
}

TEST(Json, ReadsUnknownEnumeratorsAsTheirDefault) {
    // Names match in any case here and numbers are accepted; everything else becomes Rare. The
    // nested array must be skipped whole for the rest of the object to parse.
    const std::pair<const char*, Grade> cases[] = {{R"("common")", Grade::Common},
                                                   {"0", Grade::Common},
                                                   {R"("Epic")", Grade::Rare},
                                                   {"[1,{}]", Grade::Rare},
                                                   {"null", Grade::Rare}};
    for (const auto& [grade, expected] : cases) {
        std::istringstream stream("{\"grade\":" + std::string(grade) + "}");
        EXPECT_EQ(expected, JsonConvertWrap::Deserialize<Row>(stream).Grade) << grade;
    }
}

TEST(Json, SavesEnumeratorsByName) {
    using Saved = StringSerializeEnum<Grade>;
    EXPECT_EQ(R"({"_value":"Rare"})", JsonConvertWrap::Serialize(Saved(Grade::Rare)));
    EXPECT_EQ(Grade::Rare, JsonConvertWrap::Deserialize<Saved>(R"({"_value":"Rare"})").Value());
    // Unlike the converter above, this form is strict about case and throws instead of falling
    // back.
    EXPECT_THROW(JsonConvertWrap::Deserialize<Saved>(R"({"_value":"rare"})"), Exception);
}

TEST(OptionalValue, StoresAValueBesideItsPresence) {
    EXPECT_EQ(R"({"_hasValue":true,"_value":5})", JsonConvertWrap::Serialize(OptionalLong(5)));
    // This type wraps an optional in a further object, so its saved text has one more level than
    // that of OptionalLong.
    EXPECT_EQ(R"({"_container":{"_hasValue":true,"_value":5}})",
              JsonConvertWrap::Serialize(OptionalVillageSiteIndex(VillageSiteIndex(5))));
    // Without "_hasValue" the optional is empty, yet the 5 is still stored and takes part in the
    // comparison, so it differs from a default one.
    const auto hidden = JsonConvertWrap::Deserialize<OptionalLong>(R"({"_value":5})");
    EXPECT_FALSE(hidden.HasValue());
    EXPECT_NE(OptionalLong(), hidden);
    EXPECT_EQ(OptionalInt(), OptionalInt(std::optional<int>()));
    // An absent value and a present 0 are different.
    EXPECT_NE(OptionalInt(), OptionalInt(0));
}

TEST(OptionalValue, WrapsStrongTypes) {
    EXPECT_THROW(OptionalUtcTime().Value(), MissingObjectException);
    EXPECT_EQ("null", OptionalPipoFashionKey().ToString());
    EXPECT_EQ("1203", OptionalPipoFashionKey(PipoFashionKey(1203)).ToString());
    // The 64-bit input is cut to the key's 32 bits, which leaves 1.
    EXPECT_EQ(CostumeItemKey(1), OptionalCostumeItemKey(std::optional<std::int64_t>(4'294'967'297)).Value());
    EXPECT_EQ(PipoPresetKey(3), OptionalPipoPresetKey().GetOrDefault(PipoPresetKey(3)));
}

TEST(OptionalValue, ComparesVectorsUpToSmallDifferences) {
    const OptionalVector3 origin(Vector3{});
    // A difference of 0.000001 counts as equal, 0.001 doesn't.
    EXPECT_EQ(origin, OptionalVector3(Vector3{0, 0.000001F, 0}));
    EXPECT_NE(origin, OptionalVector3(Vector3{0, 0.001F, 0}));
    EXPECT_NE(origin, OptionalVector3());
}

TEST(AcquisitionGuide, IsAListOfPlaces) {
    // An entry is an array of a type and, if there is one, a value; a missing value is left out
    // again on writing.
    constexpr std::string_view text = R"([["Building"],["Event","E1"]])";
    const auto guide = JsonConvertWrap::Deserialize<AcquisitionGuide>(text);
    EXPECT_EQ("Type: Building", guide[0].ToString());
    EXPECT_EQ("Type: Event, Value: E1", guide[1].ToString());
    EXPECT_EQ(text, JsonConvertWrap::Serialize(guide));

    int errors = 0;
    const Log::Listener listener([&](const LogLine&) { ++errors; });
    // Type names are matched with their case, so "building" becomes the error type. The value
    // survives and one line is logged, but nothing is thrown.
    EXPECT_EQ((AcquisitionGuideEntry{AcquisitionGuideType::Error_NotImplementedType, "x"}),
              JsonConvertWrap::Deserialize<AcquisitionGuideEntry>(R"(["building","x"])"));
    EXPECT_EQ(1, errors);
}

}
