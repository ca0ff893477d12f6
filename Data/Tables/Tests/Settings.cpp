/*
 * Checks how settings are handed out by the container and how their small calculations treat
 * limits. The fixture binds the settings first and writes the file later, so loading has to wait
 * until something is resolved. The other tests need no file and build settings objects directly.
 */
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Tables/Settings/SocialSettings.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/Tests/TableTest.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

class SettingsFiles : public TableTest {
protected:
    // The loader belongs to the base class and the container is a member, so both exist when this
    // body runs.
    SettingsFiles() { TableInstaller::InstallBindings(container, loader); }
    Container container;
};

TEST_F(SettingsFiles, GiveEachFeatureItsPart) {
    WriteFile("GeneralSetting_Data.json", R"([{"BlueprintBuildMode":{"SkipCrystalPricePerSubstep":5},
        "MaxHelpRequestPerSegment":3, "Event":{"FriendInvitationNewAccountDate":"2024-01-02T03:04:05-08:00"}}])");
    const auto& streets = container.Resolve<StreetObjectSettings>();
    // The file says nothing about streets, so this is the default value.
    EXPECT_EQ(0.0625f, streets.VillagerPerRoad);
    // The part is the very object inside the general settings, not a copy of it.
    EXPECT_EQ(&streets, &container.Resolve<GeneralSettings>().StreetObject);
    EXPECT_EQ(3, container.Resolve<int>("MaxHelpRequestPerSegment"));
    EXPECT_EQ(Crystal(5),
              container.Resolve<BuildTutorialModeSettings>("BlueprintBuildMode").SkipCrystalPricePerSubstep);
    // This part is absent from the file too, but it is optional: TryResolve gives null instead of
    // a default object.
    EXPECT_EQ(nullptr, container.TryResolve<BuildTutorialModeSettings>("TutorialMode"));
    const DateTime date = container.Resolve<GeneralSettings>().Event.FriendInvitationNewAccountDate;
    // 03:04:05 at -08:00 is 11:04:05 UTC.
    EXPECT_EQ(DateTime({2024, 1, 2, 11, 4, 5}), date.ToUniversalTime());
}

TEST(GeneralSettings, GradeWhatAttractionsEarn) {
    // The limits fall from the first tier to the third, and reaching a limit is enough: 300 gives
    // tier 1, while 299 falls to tier 2.
    const GreenEssenceRequirement requirement{{GreenEssence(300), GreenEssence(200), GreenEssence(100)}};
    EXPECT_EQ(AttractionTier::_1, requirement.GetAttractionTier(GreenEssence(300)));
    EXPECT_EQ(AttractionTier::_2, requirement.GetAttractionTier(GreenEssence(299)));
    EXPECT_EQ(AttractionTier::_3, requirement.GetAttractionTier(GreenEssence(199)));
    EXPECT_EQ(GreenEssence(100), requirement.GetNeedMinGreenEssence(AttractionTier::_3));
    EXPECT_THROW(requirement.GetNeedMinGreenEssence(AttractionTier(4)), ArgumentOutOfRangeException);

    // These limits rise and must be exceeded. The tier is the number of limits passed, so 10 gives
    // 0, 11 gives 1 and 31 gives 3.
    const GreenEssenceVFXSettings effects{{GreenEssence(10), GreenEssence(20), GreenEssence(30)}};
    EXPECT_EQ(0, effects.GetTier(GreenEssence(10)));
    EXPECT_EQ(1, effects.GetTier(GreenEssence(11)));
    EXPECT_EQ(2, effects.GetTier(GreenEssence(30)));
    EXPECT_EQ(3, effects.GetTier(GreenEssence(31)));
}

TEST(GeneralSettings, RoundExchangedBlockPiecesDown) {
    // 7 pieces at 1.5 make 10.5 and become 10. At 0.1 they make 0.7 and become 0.
    const BlockPieceSettings settings({1.5, 0.1});
    EXPECT_EQ(GreenEssence(10), settings.ExchangeBlockPieceToGreenEssence(BlockPiece(7)));
    EXPECT_EQ(VeskMasterExp(0), settings.ExchangeBlockPieceToVeskMasterExp(BlockPiece(7)));
}

TEST(SocialSettings, PraiseGiftsByTheirGrade) {
    SocialSettings settings;
    // The texts go from the lowest grade to the highest. The first one serves grades without a
    // text of their own, such as Normal.
    settings.BlockGiftLogFeedbackDesc = {TextKey("other"), TextKey("B"), TextKey("A"), TextKey("S")};
    EXPECT_EQ("S", settings.GetBlockGiftLogFeedbackDesc(BlockGrade::S).ToString());
    EXPECT_EQ("B", settings.GetBlockGiftLogFeedbackDesc(BlockGrade::B).ToString());
    EXPECT_EQ("other", settings.GetBlockGiftLogFeedbackDesc(BlockGrade::Normal).ToString());
}

}
