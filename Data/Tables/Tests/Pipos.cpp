/*
 * Parses the tables about pipos from inline JSON and checks colours, fashion parts, landing slots,
 * perks, categories and animations. Colours are sorted by key so that a position can stand for a
 * colour in the arrays made from them. The rich perk table joins details, fashion and talents by
 * key. Most lookups answer an unknown key with an error row, and the tests check what it holds and
 * whether it was logged. Two tests run validators, one of them with and without its table.
 */
#include "Data/Tables/Pipos/MypoTables.h"
#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Data/Tables/Pipos/PerkPipoSettings.h"
#include "Data/Tables/Pipos/PipoColorTables.h"
#include "Data/Tables/Pipos/PipoFashionPartType.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Data/Tables/Tests/ValidatorTest.h"

namespace Nimb::Data {

using Pipos = ValidatorTest;

TEST_F(Pipos, ArePaintedByThePlaceOfTheirColours) {
    const auto hair =
        Parse<PipoStreetHairColorTable>(R"([{"Key":30},{"Key":10,"DiffuseG":255,"AmbientR":255},{"Key":20}])");
    // The file has 30, 10, 20, and the table sorts them to 10, 20, 30.
    EXPECT_EQ(PipoFashionKey(10), (*hair)[0].Key);
    EXPECT_EQ(1, hair->GetIndex(PipoFashionKey(20)));
    // A missing key gives the bitwise complement of the place where it would be inserted: 15
    // belongs at 1, so ~1 = -2, and 40 belongs at 3, so ~3 = -4. Any negative result means not
    // found.
    EXPECT_EQ(-2, hair->GetIndex(PipoFashionKey(15)));
    EXPECT_EQ(-4, hair->GetIndex(PipoFashionKey(40)));
    const PipoColorArrays palettes = hair->CreateColorVec4Arrays();
    EXPECT_EQ(3U, palettes.Diffuse.size());
    // Channels from 0 to 255 become 0 to 1, with alpha 1. Entry 0 is key 10, so the arrays follow
    // the sorted order. AmbientR ends up in the luminance.
    EXPECT_EQ(Vector4(0, 1, 0, 1), palettes.Diffuse[0]);
    EXPECT_EQ(Vector4(1, 0, 0, 1), palettes.Luminance[0]);
    EXPECT_EQ("", TakeLog());

    // Unlike GetIndex, a lookup by key logs the miss and returns a magenta row.
    EXPECT_EQ(Color(1, 0, 1, 1), (*hair)[PipoFashionKey(15)].Luminance());
    EXPECT_EQ("[PipoHairColorTable] 주어진 키에 해당하는 값을 찾지 못했습니다: 15 (PipoFashionKey)\n", TakeLog());
    // Copied by value, because the pointer returned by Parse lasts only for this statement.
    const PipoSkinColorRow skin = (*Parse<PipoSkinColorTable>("[]"))[PipoFashionKey(1)];
    EXPECT_EQ(Color(1, 0, 1, 1), skin.Diffuse());
    EXPECT_EQ(Color(1, 0, 0, 1), skin.Mouth.GetLuminance());
}

TEST_F(Pipos, AreDressedPartByPart) {
    using enum PipoFashionPartType;
    using namespace PipoFashionPartTypeExtension;
    const auto parts =
        Parse<PipoFashionPartTable>(R"([{"Key":1,"Part":"Top"},{"Key":2,"Part":"Hair"},{"Key":3,"Part":"Top"}])");
    // The list points at the rows of the table itself, in their order, so it must not outlive the
    // table.
    EXPECT_EQ((std::vector{&(*parts)[0], &(*parts)[2]}), parts->GetPartList(Top));
    EXPECT_TRUE(parts->GetPartList(Coat).empty());

    // Goes through the values 0 to 9. Value 10 is the first one that is no part, and it throws
    // below.
    for (int number = 0; number < 10; ++number) {
        const auto part = static_cast<PipoFashionPartType>(number);
        EXPECT_EQ("$client.FashionPartType." + EnumName(part), ToTextKey(part).ToString());
        // Each part belongs to exactly one of the three groups, except Hair, which is in none.
        EXPECT_EQ(part == Hair ? 0 : 1, IsFace(part) + IsDress(part) + IsAccessory(part));
        // Parts outside the face have a slot of the same name, Hair included. A face part such as
        // Eye has none, and asking for it throws.
        if (!IsFace(part)) EXPECT_EQ(EnumName(part), EnumName(ToSlot(part)));
    }
    EXPECT_THROW(ToSlot(Eye), ArgumentOutOfRangeException);
    EXPECT_THROW(ToTextKey(PipoFashionPartType(10)), ArgumentOutOfRangeException);
}

TEST_F(Pipos, LandWhereTheVillageIsHappy) {
    const auto ports = Parse<PipoSpacePortTable>(R"([
        {"BuildPointMin":0,"BuildPointMax":99,"MaxSpacePortSlot":1},
        {"BuildPointMin":100,"BuildPointMax":199,"MaxSpacePortSlot":2}])");
    // Both ends of a range belong to it: 99 is in the first row and 100 in the second.
    EXPECT_EQ(1, ports->GetMaxSlotCount(HappinessPoint(99)));
    EXPECT_EQ(2, ports->GetMaxSlotCount(HappinessPoint(100)));
    EXPECT_EQ("", TakeLog());
    // Points above the last range still get its two slots, but this is logged.
    EXPECT_EQ(2, ports->GetMaxSlotCount(HappinessPoint(250)));
    EXPECT_EQ("[PipoSpacePortTable] 250에 해당하는 MaxSpacePortSlot가 없습니다.\n", TakeLog());
}

TEST_F(Pipos, AreJoinedFromTheirTables) {
    const auto details = Parse<PerkPipoDetailTable>(R"([
        {"Key":1203,"GachaWeight":5,"Talent":7,"MasteryPoint":[10,20],
         "AcquisitionGuide":[["DynamicPipoGate","Old"],["Event","Snow"]],
         "Dialogue":{"RandomSelectedSituation":{"MyVillageChat":"Hello","OtherVillageChat":""}}},
        {"Key":2,"GachaWeight":15}])");
    const auto fashion = Parse<PerkPipoFashionTable>(R"([{"Key":1203,"SkinColor":4,
        "Coat":{"_container":{"_hasValue":true,"_value":9}}}])");
    const auto talents = Parse<PerkPipoTalentTable>(R"([{"Key":7,"Param":[3]}])");
    const PerkPipoRichTable pipos(*details, *fashion, *talents);

    EXPECT_EQ(20, details->TotalGachaWeight());
    const PerkPipoRichInfo& pipo = pipos[PerkKey(1203)];
    // For a DynamicPipoGate the written value "Old" is replaced by the pipo's own key. Other
    // guides keep theirs.
    EXPECT_EQ("1203", pipo.Detail.AcquisitionGuide[0].Value);
    EXPECT_EQ("Snow", pipo.Detail.AcquisitionGuide[1].Value);
    // Levels start at 1, so level 2 reads the second entry, 20, and level 0 is out of range.
    // Talent parameters below are counted the same way.
    EXPECT_EQ(MasteryPoint(20), pipo.Detail.GetMasteryPointFromLevel(Level(2)));
    EXPECT_THROW(pipo.Detail.GetMasteryPointFromLevel(Level(0)), IndexOutOfRangeException);
    EXPECT_EQ(3, pipo.Talent->GetParam(Level(1)));
    EXPECT_THROW(pipo.Talent->GetParam(Level(2)), IndexOutOfRangeException);
    // The coat is stored as a wrapped optional, and the 9 is taken from its inner value.
    EXPECT_EQ(PipoFashionKey(9), pipo.Fashion.GetAppearance().CoatFashionKey.Value());
    using enum RandomSituationDialogueType;
    EXPECT_EQ("Hello", details->TryGetSituationDialogue(PerkKey(1203), MyVillageChat));
    // An empty dialogue counts as none.
    EXPECT_EQ(std::nullopt, details->TryGetSituationDialogue(PerkKey(1203), OtherVillageChat));
    // Pipo 2 has no fashion row, yet building the joined table has logged nothing.
    EXPECT_EQ("", TakeLog());

    EXPECT_EQ(2U, pipos.Iterate().size());
    // A pipo without a talent has a null pointer here, so check it before use. A missing fashion
    // gives an error row instead.
    EXPECT_EQ(nullptr, pipos[PerkKey(2)].Talent);
    EXPECT_EQ(&(*fashion)[PerkKey(2)], &pipos[PerkKey(2)].Fashion);
    // The error row is not counted among the parsed ones.
    EXPECT_EQ(1, fashion->Count());
    // The missing fashion is reported once, although both the join and the direct lookup ask for
    // it.
    EXPECT_EQ("[PerkPipoFashionTable] 주어진 키에 해당하는 값을 찾지 못했습니다: 2 (PerkKey)\n", TakeLog());
}

TEST_F(Pipos, AreInOneCategoryEach) {
    const auto categories = Parse<PerkCategoryTable>(
        R"([{"PerkCategory":"Cook","PerkEntry":[1,2]},{"PerkCategory":"Smith","PerkEntry":[3]}])");
    EXPECT_EQ("Smith", (*categories)[PerkKey(3)].Key.ToString());
    EXPECT_EQ("Error", (*categories)[PerkKey(4)].Key.ToString());
    // A plain number is a position, not a perk. Position 2 is past the two rows and gives a row
    // named after that number, while a negative one throws.
    EXPECT_EQ("2", (*categories)[2].Key.ToString());
    EXPECT_THROW((*categories)[-1], IndexOutOfRangeException);
    // Perk 1 would be in two categories, which leaves its lookup ambiguous, so parsing throws.
    EXPECT_THROW(
        Parse<PerkCategoryTable>(R"([{"PerkCategory":"A","PerkEntry":[1]},{"PerkCategory":"B","PerkEntry":[1]}])"),
        ArgumentException);

    using Keys = std::vector<PerkCategoryKey>;
    // Works without the table.
    EXPECT_EQ("", Fault<PerkCategoryKeyListTypeValidator>(Keys{PerkCategoryKey::All}));
    // From here on the table is present and the keys are checked against it. The fault names only
    // the unknown ones.
    Add<PerkCategoryTable>(R"([{"PerkCategory":"Cook"}])");
    EXPECT_EQ("", Fault<PerkCategoryKeyListTypeValidator>(Keys{PerkCategoryKey("Cook")}));
    EXPECT_THAT(Fault<PerkCategoryKeyListTypeValidator>(Keys{PerkCategoryKey("Cook"), PerkCategoryKey("Lost")}),
                testing::EndsWith(": Lost"));
}

TEST_F(Pipos, TalkInSomeSituation) {
    using enum RandomSituationDialogueType;
    // A weight of zero is fine as long as another one is above it. If zero is all there is, no
    // situation could be picked.
    EXPECT_EQ("", Fault<DialogueSituationWeightsTypeValidator>(
                      DialogueSituationWeights{{MyVillageChat, 0.F}, {OtherVillageChat, 0.5F}}));
    EXPECT_NE("", Fault<DialogueSituationWeightsTypeValidator>(DialogueSituationWeights{{MyVillageChat, 0.F}}));
}

TEST_F(Pipos, MoveAsThePlayerHasUnlocked) {
    const auto animations = Parse<MypoAnimationTable>(R"([
        {"Key":1,"UsedIn":{"MultiPlay":true,"CityTour":true},"Unlockable":true},
        {"Key":2,"UsedIn":{"MultiPlay":true,"CityTour":true}}, {"Key":3,"Unlockable":true},
        {"Key":4,"UsedIn":{"CityTour":true},"Unlockable":true}])");
    // An animation must be unlockable as well as used in the mode. Row 2 is not unlockable and row
    // 3 has no mode, so multiplay keeps row 1 and the city tour rows 1 and 4.
    EXPECT_EQ(std::vector{&(*animations)[MypoAnimationKey(1)]}, animations->MultiPlayAnimations());
    EXPECT_EQ(2U, animations->CityTourAnimations().size());
    // An unknown key returns an error row with key 0, not the key that was asked for.
    EXPECT_EQ(MypoAnimationKey(0), (*animations)[MypoAnimationKey(9)].Key);
    EXPECT_EQ("Error_Item", (*animations)[MypoAnimationKey(9)].Icon);
}

}
