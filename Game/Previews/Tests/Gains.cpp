/*
 * Checks the effects that tell of payments and rewards: labels that float and vanish, a total that
 * counts towards its new value, bursts that stay in sight and pooled effects with a limit. The
 * views are small JSON templates that hold just the parts each presenter refers to. Most checks
 * rest on how many children a parent has after a number of frames, so the frame counts and the
 * durations belong together.
 */
#include "Base/Geometry/CameraTranslator.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Interface/Canvas.h"
#include "Framework/Assets/GlobalAssetCatalogs.h"
#include "Framework/Assets/ItemIcons.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Previews/Rewards/BuildModeBlockPlaceEffectCatalog.h"
#include "Game/Previews/Rewards/GreenEssenceVfxPoolManager.h"
#include "Game/Previews/Rewards/UIConstructRewardGainVeskMasterExpPresenter.h"
#include "Game/Previews/Spending/SpendEffectPlayers.h"

namespace Nimb::Game {

namespace {

SceneObject& Read(std::string_view text) {
    // References that the text cannot satisfy itself become null.
    return ReadTemplate("View", text, [](std::string_view, const WantedObject&) { return nullptr; });
}

}

class Gains : public Framework::ScreensTest {};

TEST_F(Gains, LabelsOfPaymentsComeAndGoEachOnItsOwn) {
    Framework::GlobalEtcAssetCatalog templates;
    templates.SpendItemEffect = templates.AcquireItemEffect = Read(R"({"components":{"GroupTweenerBehaviour":{},
        "UISpendItemEffect":{"_icon":"Icon","_amountText":"Amount","_tweenerGroup":"."}},
        "children":{"Icon":{"components":{"UIImage":{}}},"Amount":{"components":{"UIText":{}}}}})");
    const Framework::GlobalItemIconCatalog icons;
    const Camera& camera = SceneObject::Create<Camera>("Camera");
    // One camera serves for both sides of the translation, as the place of the labels does not
    // matter here.
    const CameraTranslator translator(camera, camera);
    const auto& layers = container.Resolve<Framework::UILayerManager>();
    const SpendItemEffectPlayer player(container, layers, templates, icons, translator);

    player.Play(1'234'567, {}, SpendItemEffectType::Spend);
    const Transform& shown = layers[Framework::UILayerType::Effect];
    ASSERT_EQ(1, shown.ChildCount());
    EXPECT_EQ("1,234,567", shown.GetChild(0).Find("Amount")->GetComponent<UIText>()->Text);
    // The icon catalog is empty, so the label hides its icon rather than show an empty image.
    EXPECT_FALSE(shown.GetChild(0).Find("Icon")->Owner().IsActiveSelf());
    // The first label is now ten frames ahead of the next two. Six frames later it alone has
    // ended, at sixteen, while the others have had six.
    Frames(10);
    player.Play(2, {}, SpendItemEffectType::Spend);
    player.Play(3, {}, SpendItemEffectType::Spend);
    EXPECT_EQ(3, shown.ChildCount());
    Frames(6);
    EXPECT_EQ(2, shown.ChildCount());
    // One that goes with its screen is missed by nobody.
    Destroy(&shown.GetChild(0).Owner());
    Frames(10);
    EXPECT_EQ(0, shown.ChildCount());
    // The destroyed label still had an end to come. An empty log shows that nobody tried to use it
    // then.
    EXPECT_EQ("", TakeLog());
}

TEST_F(Gains, BuildingsBringWhatTheirBlocksAreWorth) {
    container.BindValue(Data::BlockPieceSettings({.GreenEssence = 0.5, .VeskMasterExp = 0.25}));
    auto& presenter = Templates::Instantiate(*Read(R"({"components":{"UIElementAmount":{"Text":"Amount"},
        "SimpleFSMController":{},"UIConstructRewardGainVeskMasterExpPresenter":{"_amount":".","_simpleFSMController":".",
        "_originalGainTextEffect":"Gain","_parentEffectRoot":"Gains"}},"children":{
        "Amount":{"components":{"UIText":{}}},"Gains":{},
        "Gain":{"components":{"UIText":{},"DelayAfterEnableTriggerBehaviour":{"Delay":1}}}}})")
                                                  .GetComponent<UIConstructRewardGainVeskMasterExpPresenter>(),
                                             &Canvas::Roots().front()->GetTransform(), container);
    const UIText& amount = *presenter.GetTransform().Find("Amount")->GetComponent<UIText>();
    const Transform& gains = *presenter.GetTransform().Find("Gains");
    // 30 pieces at 0.25 are 7.5, and the fraction is dropped.
    presenter.LoadContents(BlockPiece(30));
    EXPECT_EQ("7", amount.Text);
    // 31 pieces are 7.75 and still show as 7, so there is no gain to announce.
    presenter.UpdateTotalAmount(BlockPiece(31));
    EXPECT_EQ(0, gains.ChildCount());
    presenter.UpdateTotalAmount(BlockPiece(80));
    ASSERT_EQ(1, gains.ChildCount());
    // The gain is the difference of the totals as shown, 20 - 7. Taken from the pieces themselves,
    // 49 at 0.25, it would be 12.25 and the label would not match the total.
    EXPECT_EQ("+13", gains.GetChild(0).GetComponent<UIText>()->Text);
    Frames(4);
    EXPECT_EQ("20", amount.Text);
    // The total counts down to 10 without a new label. The one child that is left is the +13,
    // which ends later by its own delay.
    presenter.UpdateTotalAmount(BlockPiece(40));
    Frames(4);
    EXPECT_EQ("10", amount.Text);
    EXPECT_EQ(1, gains.ChildCount()) << "A loss is no gain.";
    Frames(10);
    EXPECT_EQ(0, gains.ChildCount());
}

TEST_F(Gains, EffectsStayOnTheScreen) {
    auto& camera = SceneObject::Create<Camera>("Camera");
    camera.IsOrthographic = true;
    container.BindSingle(camera).WithId("WorldCamera");
    const SceneObject& original =
        Read(R"({"components":{"KeepVfxInScreenBehaviour":{"_vfxRoot":"Burst"}},"children":{"Burst":{}}})");
    Transform& effect = Templates::Instantiate(original, nullptr, container).GetTransform();
    const Transform& burst = *effect.Find("Burst");
    effect.SetPosition({1, 2, 10});
    Frames();
    EXPECT_NEAR(2, burst.Position().y, 0.01f);
    // The view reaches up to 5, so the burst is held at that height instead of 50. Its x of 1 is
    // in sight and stays as it is.
    effect.SetPosition({1, 50, 10});
    Frames();
    EXPECT_NEAR(5, burst.Position().y, 0.01f);
    EXPECT_NEAR(1, burst.Position().x, 0.01f);
}

TEST_F(Gains, TheOldestEffectMakesRoomForTheNextOfItsSize) {
    BuildModeBlockPlaceEffectCatalog catalog;
    const SceneObject& original = Templates::Create("Effect");
    // Whatever name is asked for, the original is the same, so the four entries of the catalog
    // differ just by their position.
    ReadSettings(
        R"({"_worldEffects":["A","A","A","A"]})",
        [&](std::string_view, const WantedObject&) { return const_cast<SceneObject*>(&original); },
        [&](JsonReader& reader) { JsonForm<BuildModeBlockPlaceEffectCatalog>::Read(reader, catalog); });
    Data::GreenEssenceVFXSettings tiers;
    tiers.Tier1 = GreenEssence(10), tiers.Tier2 = GreenEssence(100), tiers.Tier3 = GreenEssence(1000);
    // The limit of 2 is for each size, not for all effects together.
    GreenEssenceVfxPoolManager effects(container, GreenEssenceVfxPoolType::World, tiers, catalog, 2);
    Transform& block = SceneObject::Create("Block").GetTransform();
    // The bounds of the tiers are inclusive: 10 and 1 fill the first size, while 11 belongs to the
    // next and has a count of its own. That makes three effects in use.
    const auto& first = effects.Borrow(GreenEssence(10), block);
    effects.Borrow(GreenEssence(1), block);
    effects.Borrow(GreenEssence(11), block);
    EXPECT_EQ(3, block.ChildCount());
    // The first size is full, so its oldest effect is taken again and the number of children stays
    // at 3.
    EXPECT_EQ(&first, &effects.Borrow(GreenEssence(2), block));
    EXPECT_EQ(3, block.ChildCount());
    // Nobody gives the effects back; they leave the block by themselves when their time is over.
    Frames(31);
    EXPECT_EQ(0, block.ChildCount());
}

}
