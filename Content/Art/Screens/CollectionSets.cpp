/*
 * Builds the two popups that show one set, of blocks or of Pipos, with the reward for completing
 * it, and the two cells that fill their lists. Both popups share the item and the claim button,
 * which differ only in the path, popup and operation passed in. The block popup joins a grid of
 * cells to the detail of a block; the Pipo popup switches between five Pipos and a list of level
 * rewards. Presenters at the roots get everything by path, so the names in the tree and in the
 * JSON must stay in step. The cells are registered as screens of their own, since grid and list
 * refer to them by name.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CollectionParts.h"
#include "Content/Art/Screens/PipoParts.h"
#include "Content/Art/Screens/Screens.h"

// A set of blocks or Pipos, and what it pays.
namespace Nimb::Content {

using namespace CollectionParts;

namespace {

// The targets of the clicks: the root of the screen, then the component. Each must be the name of
// a component that its popup adds to its root.
constexpr std::string_view blockPopup = ".:UICollectingBookDetailPopup",
                           pipoPopup = ".:UIPipoCollectionBookDetailPopupPresenter";
// The margin side serves both popups; the width of the list and the height of the card are for the
// blocks alone.
constexpr float side = 36, listWidth = 940, cardHeight = 1000;

// A reward with its amount.
ScreenPart Reward(float size) {
    // Named Item wherever it is used, as the presenters look for it under that name. It sits at
    // the left of a reward row; LevelCell places it anew at the top of its cell.
    return ScreenPart("Item")
        .At({0, 0.5f}, {24, 0}, {size, size})
        .With("UIContentsLoaderItemInfo", R"({"_icon":"@/Icon","_amount":"@/Amount"})")
        .Add(Image("Icon").Fill({12, 12}))
        .Add(ScreenPart("Amount")
                 .At({0.5f, 0}, {0, -6}, {size, 40})
                 .With("UIText", FittingWords(text, 32, "MiddleCenter"))
                 .With("OutlineEffect", R"({"EffectColor":"#FFFFFFE0"})")
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"));
}

ScreenPart ClaimButton(const char* name, std::string_view key, std::string_view color, std::string_view ink,
                       std::string_view popup, std::string_view operation) {
    ScreenPart button(name);
    // Fills the claim part, so the buttons of its different states cover the same place.
    button.Fill().With("UIImage", Plate(color, 34)).Add(Says("Label", key, {ink, 38}).Fill({40, 12}));
    return std::move(CallsOnClick(button, popup, operation));
}

// The button of a reward that is still far, due, or taken.
ScreenPart Claim(std::string_view path, std::string_view popup, std::string_view operation) {
    // Path is that of the row around the claim: Card/Reward makes Card/Reward/Claim, which both
    // popups also give to their presenters as the state machine.
    ScreenPart claim("Claim"), taken("Received");
    claim.At({1, 0.5f}, {-24, 0}, {270, 104});
    taken.Fill()
        .With("UIImage", Plate("#DDF1E3FF", 34, unseen))
        .Add(ScreenPart("Sign").At({0.5f, 0.5f}, {}, {56, 56}).With("UIImage", Picture("Glyph_Check", green)));
    // Begun and Due differ in colour but call the same operation, so a press on the grey one
    // reaches the presenter too. Only Due carries the Id, so CollectionClaim stands for a reward
    // that can be taken. Incomplete is empty and shows no button at all.
    claim.Add(ClaimButton("Begun", "Collections.Claim", "#D5DEE6FF", muted, popup, operation))
        .Add(ClaimButton("Due", "Collections.Claim", green, white, popup, operation)
                 .With("SceneObjectRegisterBehaviour", R"({"Id":"CollectionClaim"})"))
        .Add(std::move(taken))
        .Add(ScreenPart("Incomplete"));
    return std::move(MakeStates(claim, fmt::format("{}/Claim", path), {"Begun", "Due", "Received", "Incomplete"}));
}

ScreenPart BlockSetReward() {
    // The item ends at 144; the count and the gauge run from 180 to 610, one above the middle and
    // one below it. The claim button starts at 940 - 24 - 270 = 646, so a wider gauge would soon
    // run into it.
    ScreenPart reward("Reward"), gauge = Gauge("Gauge", {400, 28});
    return reward.At({0, 0}, {side, side}, {listWidth, 152})
        .With("UIImage", Plate(inner, 36, unseen))
        .Add(Reward(120))
        .Add(std::move(gauge.At({0, 0.5f}, {180, -22}, {430, 28})))
        .Add(ScreenPart("Count")
                 .At({0, 0.5f}, {180, 26}, {430, 46})
                 .With("UIText", FittingWords(text, 34, "MiddleLeft")))
        .Add(Claim("Card/Reward", blockPopup, "GetReward"));
}

ScreenPart BlockSetPopup() {
    // List and detail side by side with a margin before, between and after them: 940 + 564 + 3 *
    // 36 = 1612.
    const float width = listWidth + detailWidth + side * 3;
    // Within this function paper is the card and hides the colour of that name from ScreenKit.
    ScreenPart paper = Paper({width, cardHeight}), grid = Grid("Blocks", "UICollectingBookBlockCell", 4, {20, 20});
    // The machine on the card is for the type of the group and has no settings here. Name and
    // Title share one place, as words and as a picture, and the presenter gets both. The grid is
    // 1000 - 110 - 72 - 152 = 666 high, so it ends at 776 and leaves 36 above the reward.
    // BlockDetail is given the path Card/Detail, from which it takes its name, and is then moved
    // from the top to the right edge.
    paper.With("SimpleFSMController", "{}")
        .Add(ScreenPart("Name")
                 .At({0, 1}, {side, -30}, {listWidth, 64})
                 .With("UIText", FittingWords(text, 46, "MiddleLeft")))
        .Add(Image("Title").At({0, 1}, {side, -30}, {listWidth, 64}))
        .Add(std::move(grid.At({0, 1}, {side, -110}, {listWidth, cardHeight - 110 - side * 2 - 152})))
        .Add(BlockSetReward())
        .Add(BlockDetail("Card/Detail", cardHeight - side * 2)
                 .At({1, 0.5f}, {-side, 0}, {detailWidth, cardHeight - side * 2}))
        .Add(PageButton("Previous", 0, blockPopup, "PreviousBlockGroup").At({0, 0.5f}, {-68, 0}, {104, 104}))
        .Add(PageButton("Next", 1, blockPopup, "NextBlockGroup").At({1, 0.5f}, {68, 0}, {104, 104}))
        .Add(CloseButton());
    // The card goes in last, once it is complete, because it is moved. The gradient without
    // settings is there for the presenter, whose _gradient field points to the card.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"RestoreIfPanelReactivated":true})")
        .With("UICollectingBookDetailPopup",
              R"({"_groupName":"Card/Name","_nameImageAsync":"Card/Title","_blockDetailPresenter":"Card/Detail",
"_groupTypeFSMController":"Card","_rewardFsmController":"Card/Reward/Claim","_rewardGaugeImage":"Card/Reward/Gauge/Fill",
"_rewardItemInfo":"Card/Reward/Item","_collectingCountText":"Card/Reward/Count","_loopGridView":"Card/Blocks",
"_previousButtonGo":"Card/Previous","_nextButtonGo":"Card/Next","_gradient":"Card"})")
        .Add(std::move(paper.With("GradientEffect", "{}")));
}

ScreenPart BlockCell() {
    constexpr float size = 212;
    // A small round sign at the top left, for a block that is locked or still to come.
    const auto cover = [](const char* name, std::string_view sign) {
        return ScreenPart(name)
            .At({0, 1}, {12, -12}, {48, 48})
            .With("UIImage", Plate(calm, 24, unseen))
            .Add(Glyph(sign, white, 22));
    };
    ScreenPart states("States"), part("");
    // Unlocked has no cover, but needs its empty part because the states are named after the
    // children.
    states.Fill().Add(cover("Locked", "Lock")).Add(ScreenPart("Unlocked")).Add(cover("ToCome", "Time"));
    // Order matters, as later children are drawn over earlier ones. Selected reaches 12 past the
    // cell on each side and comes first, so the background hides its middle and only a rim shows.
    // Normal and Special lie in the same place, and the presenter is given both. The signs come
    // after the block so that it can't cover them.
    part.At({0, 1}, {}, {size, size})
        .With("TouchArea", "{}")
        .With("CollectingBookNewFlagPresenter", R"({"_newGo":"New","_type":"Block"})")
        .With("UICollectingBookBlockCell",
              R"({"_simpleFSMController":"States","_uiContentsLoaderBlockMesh":"Block","_newFlagPresenter":".",
"_blockGradeBadge":"Grade","_emissive":"Light","_selectedGo":"Selected","_normalBgGo":"Normal","_specialBgGo":"Special"})")
        .Add(ScreenPart("Selected").Fill({-12, -12}).Hidden().With("UIImage", Plate(blue, 36, unseen)))
        .Add(ScreenPart("Normal").Fill().With("UIImage", Plate(cell, 30, unseen)))
        .Add(ScreenPart("Special").Fill().With("UIImage", Plate("#FFE8C4FF", 30, unseen)))
        .Add(ScreenPart("Block")
                 .Fill({20, 20})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIMeshRender", R"({"Scale":[0.29,0.29,0.29],"Position":[0,-0.42,0],"ViewAngle":[-20,0,0]})")
                 .With("PreviewLight", "{}")
                 .With("UIContentsLoaderBlockMesh", R"({"_useRotation":false})"))
        .Add(std::move(MakeStates(states, "States", {"Locked", "Unlocked", "ToCome"})))
        .Add(GradeBadge({1, 0}, {-8, 8}, 60))
        .Add(ScreenPart("Light").At({0, 0}, {12, 12}, {40, 40}).With("UIImage", Picture("Glyph_Sunny", orange)))
        .Add(Dot("New", red));
    // The cell has no image of its own, so the button is written out here with Normal as the
    // graphic that answers to presses. The doubled braces are for fmt, which turns them into
    // single ones.
    return part.With("Button", fmt::format(R"({{"TargetGraphic":"Normal","OnClick":{{"calls":[{}]}}}})",
                                           Call(".:UICollectingBookBlockCell", "OnClickBlockCell")));
}

ScreenPart Pipo(int place) {
    // The full path is for the state machine, which counts from the root of the popup; the
    // presenter below uses @ and needs no place.
    const std::string name = fmt::format("Pipo{}", place), path = fmt::format("Card/Pages/Pipos/{}", name);
    constexpr float width = 288, height = 560;
    ScreenPart pipo(name), states("States"), toCome("ToCome");
    // Over the Pipo that stood there in the last set.
    toCome.Fill()
        .With("UIImage", Plate("#D5E6EFFF", 34))
        .Add(ScreenPart("Sign").At({0.5f, 0.5f}, {}, {110, 110}).With("UIImage", Picture("Glyph_Time", "#9DB0BCFF")));
    // Owned and Missing are empty, so only ToCome covers anything. It fills the whole Pipo, and
    // the states are added after the figure and the name to lie over both.
    states.Fill().Add(ScreenPart("Owned")).Add(ScreenPart("Missing")).Add(std::move(toCome));
    // Each place is 288 + 18 = 306 further right: place 4 starts at 1224 and ends at 1512, the
    // exact width of the pages. A sixth Pipo or a wider one would stick out.
    return pipo.At({0, 0.5f}, {static_cast<float>(place) * (width + 18), 0}, {width, height})
        .With("UIImage", Plate(white, 34))
        .With("GradientEffect", R"({"FirstColor":"#BFE3F8FF","SecondColor":"#E3F5DCFF"})")
        .With("PipelineDefComponent",
              Pipes({Pipe("PerkPipoNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Name"})")}))
        .With("UIPipoCollectionBookSinglePipoPresenter",
              fmt::format(R"({{"_unlockFSMController":"@/States","_pipelineDefComponent":"@","_perkPipo":"@/Figure",
"_greenDotGO":"@/Free","_levelIconsRoot":"@/Levels","_levelIcons":{}}})",
                          PipoParts::LevelDotsOf("@/Levels")))
        .Add(ScreenPart("Figure")
                 .At({0.5f, 0}, {0, 84}, {width, 450})
                 .With("RawImage", "{}")
                 .With("PipoPreviewImage", R"({"_rotatedByDrag":false})")
                 .With("UIPipoFullImageRenderPresenter", "{}")
                 .With("Button", fmt::format(R"({{"OnClick":{{"calls":[{}]}}}})",
                                             Call("@:UIPipoFullImageRenderPresenter", "HandleOnClickPipo"))))
        .Add(PipoParts::LevelDots({0.5f, 0}, {0, 56}))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {0, 12}, {width - 30, 42})
                 .With("UIText", FittingWords(text, 30, "MiddleCenter")))
        .Add(std::move(MakeStates(states, path + "/States", {"Owned", "Missing", "ToCome"})))
        .Add(Dot("Free", green));
}

ScreenPart LevelCell() {
    constexpr Vector2 size{260, 420};
    // The part gets no name, as it is the root of a screen. Its states therefore have the short
    // path States, without a card before it.
    ScreenPart part(""), states("States"), gauge = Gauge("Gauge", {size.x, 20});
    // One round sign for each state, all in the same place, so a level shows a lock, a gift or a
    // check.
    const auto look = [](const char* name, std::string_view color, std::string_view sign) {
        return ScreenPart(name)
            .At({0.5f, 0}, {0, 92}, {72, 72})
            .With("UIImage", Plate(color, 36, unseen))
            .Add(Glyph(sign, white, 32));
    };
    states.Fill()
        .Add(look("Locked", locked, "Lock"))
        .Add(look("Active", orange, "Gift"))
        .Add(look("Received", green, "Check"));
    // The whole cell is the button, and its click goes to the presenter on the same part, written
    // with @.
    part.At({0, 0.5f}, {}, size)
        .With("UIImage", Plate(inner, 34))
        .With(
            "UIPipoCollectionBookLevelRewardListCellPresenter",
            R"({"_leftBar":"@/Gauge/Fill","_lockFSMController":"@/States","_levelText":"@/Level/Text","_itemInfo":"@/Item"})")
        .Add(std::move(Reward(170).At({0.5f, 1}, {0, -30}, {170, 170})))
        .Add(std::move(MakeStates(states, "States", {"Locked", "Active", "Received"})))
        .Add(std::move(gauge.At({0.5f, 0}, {0, 62}, {size.x - 40, 18})))
        .Add(ScreenPart("Level")
                 .At({0.5f, 0}, {0, 8}, {150, 46})
                 .Add(ScreenPart("Star")
                          .At({0, 0.5f}, {20, 0}, {36, 36})
                          .With("UIImage", Picture("Glyph_Rating", orange)))
                 .Add(ScreenPart("Text")
                          .At({1, 0.5f}, {-20, 0}, {66, 46})
                          .With("UIText", FittingWords(text, 34, "MiddleCenter"))));
    return std::move(CallsOnClick(part, "@:UIPipoCollectionBookLevelRewardListCellPresenter", "HandleOnClick"));
}

ScreenPart Levels() {
    ScreenPart levels("Levels"), view("View"), list("List");
    // The width of 100 is only a start: the fitter sets it to what the cells need, with 24 between
    // them. The height of 420 is that of LevelCell and has to follow it.
    list.At({0.5f, 0.5f}, {}, {100, 420})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":24,"ControlWidth":false,"ControlHeight":false})")
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})");
    // The mask cuts off the cells that are scrolled out of the view. No cells are added here; the
    // presenter is given the list and the name UIPipoLevelRewardCell, under which LevelCell is
    // registered below.
    view.Fill().With("RectangleMask", "{}").Add(std::move(list));
    return levels.Fill()
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/List","Viewport":"@/View","Vertical":false})")
        .With("UIPipoCollectionBookLevelRewardListPresenter",
              R"({"_content":"@/View/List","_cellTemplate":"UIPipoLevelRewardCell"})")
        .Add(std::move(view));
}

ScreenPart PipoSetReward() {
    // As wide as the pages above it: 1584 less a margin of 36 at both sides is 1512. Unlike the
    // row of the blocks it has a count but no gauge.
    return ScreenPart("Reward")
        .At({0.5f, 0}, {0, side}, {1512, 152})
        .With("UIImage", Plate(inner, 36, unseen))
        .Add(Reward(120))
        .Add(
            ScreenPart("Count").At({0, 0.5f}, {190, 0}, {200, 56}).With("UIText", FittingWords(text, 42, "MiddleLeft")))
        .Add(Claim("Card/Reward", pipoPopup, "HandleOnClickReceiveCompleteReward"));
}

ScreenPart PipoSetPopup() {
    ScreenPart paper = Paper({1584, 900}), pages("Pages"), pipos("Pipos"), toggle("Toggle");
    std::string list;
    // Makes the Pipos and, along with them, the paths for the presenter, so both have the same
    // number and order. The comma comes before every path but the first, as JSON allows none at
    // the end.
    for (int i = 0; i < 5; ++i) {
        pipos.Add(Pipo(i));
        list += fmt::format(R"({}"Card/Pages/Pipos/Pipo{}")", i > 0 ? "," : "", i);
    }
    // The two pages of the popup. A part that changes with the page has to appear twice: wrapped
    // in Show with the states in which it is seen, and in the list of Switch by its path.
    constexpr States page{"PipoList", "RewardList"};
    // Of the page to which the button leads.
    const auto label = [](const char* name, std::string_view key) {
        return std::move(Says(name, key, {white, 30}).Fill({30, 10}));
    };
    // The pages take the heights from 120 to 680, and the reward starts at 900 - 36 - 152 = 712.
    // Two of the switched parts lie in the toggle button, outside of the pages, so they are given
    // from the root and not with @.
    pages.At({0.5f, 1}, {0, -120}, {1512, 560})
        .With("SimpleFSMController",
              page.Switch({"@/Pipos:SimpleFSMSetActive", "@/Levels:SimpleFSMSetActive",
                           "Card/Toggle/ToLevels:SimpleFSMSetActive", "Card/Toggle/ToPipos:SimpleFSMSetActive"}))
        .Add(page.Show(std::move(pipos.Fill()), {"PipoList"}))
        .Add(page.Show(Levels(), {"RewardList"}));
    // In PipoList the button reads ToLevels, in RewardList ToPipos. The dot belongs to no page and
    // stays with the button; the presenter has it as _rewardListGreenDotGO.
    toggle.At({1, 1}, {-120, -26}, {300, 76})
        .With("UIImage", Plate(blue, 38))
        .Add(page.Show(label("ToLevels", "Collections.LevelRewards"), {"PipoList"}))
        .Add(page.Show(label("ToPipos", "Collections.Pipos"), {"RewardList"}))
        .Add(Dot("Free", green));
    // Background starts hidden and small, but has to exist because the presenter has a field for
    // it. The page buttons reach 68 out of the card and 36 into it, which is just its margin, so
    // they cover none of the content.
    paper.Add(Image("Background").At({0, 1}, {-20, 20}, {10, 10}).Hidden())
        .Add(ScreenPart("Name").At({0, 1}, {side, -30}, {900, 64}).With("UIText", FittingWords(text, 46, "MiddleLeft")))
        .Add(Image("Title").At({0, 1}, {side, -30}, {900, 64}))
        .Add(std::move(pages))
        .Add(PipoSetReward())
        .Add(std::move(CallsOnClick(toggle, pipoPopup, "HandleOnClickTogglePage")))
        .Add(
            PageButton("Previous", 0, pipoPopup, "HandleOnClickGotoPrevCollection").At({0, 0.5f}, {-68, 0}, {104, 104}))
        .Add(PageButton("Next", 1, pipoPopup, "HandleOnClickGotoNextCollection").At({1, 0.5f}, {68, 0}, {104, 104}))
        .Add(CloseButton());
    // The list already has its quotes and commas and goes between the brackets of
    // _singlePipoPresenters as it is.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"RestoreIfPanelReactivated":true})")
        .With("UIPipoCollectionBookDetailPopupPresenter",
              fmt::format(R"({{"_titleImage":"Card/Title","_backgroundImage":"Card/Background","_titleText":"Card/Name",
"_progressText":"Card/Reward/Count","_singlePipoPresenters":[{}],"_rewardFSMController":"Card/Reward/Claim",
"_pageFSMController":"Card/Pages","_itemInfo":"Card/Reward/Item","_gotoPreviousCollectionButton":"Card/Previous",
"_gotoNextCollectionButton":"Card/Next","_pageToggleButton":"Card/Toggle","_rewardListGreenDotGO":"Card/Toggle/Free",
"_rewardListPresenter":"Card/Pages/Levels"}})",
                          list))
        .Add(std::move(paper));
}

// These names are what other parts ask for: the grid of the blocks names
// UICollectingBookBlockCell, and the list of levels UIPipoLevelRewardCell. A changed name has to
// change there too.
const RegisterScreens collectionSets([](ScreenFolder& screens) {
    screens.Add("UICollectingBookDetailPopup", BlockSetPopup());
    screens.Add("UICollectingBookBlockCell", BlockCell());
    screens.Add("UIPipoCollectionBookDetailPopup", PipoSetPopup());
    screens.Add("UIPipoLevelRewardCell", LevelCell());
});

}

}
