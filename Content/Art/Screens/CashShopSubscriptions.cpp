/*
 * Builds the shop tabs, popups and list rows for what is sold by the day, as trees of parts whose
 * components are set up by JSON text. Each function puts its tree together from smaller parts and
 * returns it. The presenters named in the JSON reach their texts, buttons and switches by path, so
 * a part's name, its place in the tree and the paths that lead to it must change together. A path
 * starts at the screen's root, or at the part itself where it begins with @. One static object at
 * the end registers the trees by name.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CashShopParts.h"
#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What the shop sells for days: the deal that pays each day, and memberships.
namespace Nimb::Content {

using namespace ScreenKit;
using CashShopParts::PurchaseButton, CashShopParts::PurchaseTap;

namespace {

// Both heights are equal, so the cards line up in one row. The windows follow from these sizes,
// 752 - 2 * 36 = 680 and 400 - 2 * 36 = 328, but are written out where they are used and have to
// be changed along.
constexpr Vector2 wideCard{1240, 752}, narrowCard{400, 752};
constexpr float inset = 36;

// Of the sample world, whose names stand outside the game's own texts.
ScreenPart Names(std::string_view name, std::string_view key, const TextLook& look) {
    return Told(name, look)
        .With("LocalizedText", fmt::format(R"({{"Text":"@","_overrideKey":true,"_key":"{}"}})", key));
}

// Takes its arguments in the opposite order to the function it calls, and pins the square to the
// card's upper left corner.
ScreenPart Window(std::string_view sprite, float size) {
    return CashShopParts::Window(size, sprite).At({0, 1}, {inset, -inset}, {size, size});
}

ScreenPart BigCard(std::string_view name, Vector2 size) {
    return ScreenPart(std::string(name)).At({0.5f, 0.5f}, {}, size).With("UIImage", Plate(card, 44, shadow));
}

// A picture on the left, a column on the right. The column begins at 680 + 2 * 36 = 752 and ends
// at 752 + 452 = 1204, which leaves the inset of 36 to the edge of the card.
ScreenPart DealTab() {
    constexpr float window = 680, column = 452, left = window + inset * 2;
    constexpr std::string_view cell = "Card:UICashShopPeriodicCellPresenter";
    const auto place = [=](ScreenPart part, float y, float height) {
        return part.At({0, 1}, {left, y}, {column, height});
    };
    ScreenPart tab(""), paper = BigCard("Card", wideCard);
    // Card/Buy and Card/Tap have to be the names that PurchaseButton and PurchaseTap give their
    // parts. The tap comes after the button, with the same place and size, so that it lies on top.
    paper
        .With("UICashShopPeriodicCellPresenter",
              R"({"_purchaseButton":"Card/Buy","_gainFlowRT":"Card/AtOnce","_instantRewards":"Card/AtOnce",
"_dailyRewards":"Card/EachDay","_durationText":"Card/Days"})")
        .Add(Window("Package_DailyCrystals", window))
        .Add(place(Names("Name", "Shop.Tab.MonthlyDeals", {text, 46, "MiddleLeft"}), -inset, 62))
        .Add(place(Says("Now", "CashShop.AtOnce", {muted, 30, "MiddleLeft"}), -112, 42))
        .Add(place(CashShopParts::Rewards("AtOnce", column), -162, 150))
        .Add(place(Told("Days", {muted, 30, "MiddleLeft"}), -332, 42))
        .Add(place(CashShopParts::Rewards("EachDay", column), -382, 150))
        .Add(PurchaseButton({column, 124}, orange, "Card/Window", "Card/Tap").At({0, 0}, {left, inset}, {column, 124}))
        .Add(PurchaseTap(cell).At({0, 0}, {left, inset}, {column, 124}));
    return tab.Fill()
        .With("UICashShopPeriodicTabPresenter", R"({"_periodicCellPresenter":"Card"})")
        .Add(std::move(paper));
}

// Rows count from 0 and hang from the upper right. A step of 98 is the height of 88 and a gap of
// 10, so place 3 begins at -152 - 294 = -446. The name is also the middle of both text keys:
// Blocks reads Membership.Blocks.Name and Membership.Blocks.Desc.
ScreenPart Benefit(std::string_view name, std::string_view sign, int place) {
    constexpr float width = 716, height = 88, step = 98;
    return ScreenPart(std::string(name))
        .At({1, 1}, {-inset, -152 - step * static_cast<float>(place)}, {width, height})
        .With("UIImage", Plate(inner, 28))
        .Add(ScreenPart("Disc")
                 .At({0, 0.5f}, {16, 0}, {68, 68})
                 .With("UIImage", Plate(green, 34, unseen))
                 .Add(Glyph(sign, white, 28)))
        .Add(Names("Name", fmt::format("Membership.{}.Name", name), {text, 32, "MiddleLeft"})
                 .At({0, 1}, {104, -5}, {width - 128, 44}))
        .Add(Names("Desc", fmt::format("Membership.{}.Desc", name), {muted, 26, "MiddleLeft"})
                 .At({0, 0}, {104, 5}, {width - 128, 38}));
}

// What comes for the next payments. A tap shows all of it.
ScreenPart NextReward(const std::string& path, std::string_view cell) {
    // The path has to be that of the card this is added to, since the presenter's fields and the
    // states are given by full paths. Next has to stay the part's own name.
    const std::string here = path + "/Next";
    ScreenPart next("Next"), reward("Reward"), none = Says("None", "Membership.AllRewards", {muted, 28});
    reward.Fill()
        .Add(RewardTile("Item", 116).At({0, 0.5f}, {16, 0}, {116, 116}))
        .Add(Told("After", {text, 28, "MiddleLeft"}).At({0, 1}, {152, -28}, {194, 44}))
        .Add(Told("Block", {muted, 26, "MiddleLeft"}).At({0, 0}, {152, 28}, {194, 40}));
    next.At({0, 0}, {inset, inset}, {404, 148})
        .With("UIImage", Plate(inner, 28))
        .With("UICashShopMembershipNextRewardPresenter",
              fmt::format(R"({{"_nextBenefitOrderCountText":"{0}/Reward/After","_itemInfo":"{0}/Reward/Item",
"_rewardSlotFSMController":"{0}/Slot","_nextRewardAvailableFSMController":"{0}","_blockNameText":"{0}/Reward/Block"}})",
                          here))
        .Add(std::move(reward))
        .Add(none.Fill({32, 16}))
        .Add(ScreenPart("Slot").With("SimpleFSMController", "{}"))
        .Add(Glyph("HeadRight", blue, 0).At({1, 0.5f}, {-8, 0}, {40, 40}));
    // Reward and None are children as well as states, so one of them shows at a time. The tap
    // calls the card's presenter, not the one on this part.
    return std::move(
        CallsOnClick(MakeStates(next, here, {"Reward", "None"}), cell, "HandleOnClickOpenOrderCountRewardPopup"));
}

ScreenPart Withdrawal(std::string_view cell) {
    ScreenPart link("Withdrawal");
    // Sits between the window and the next reward, with 28 free on both sides. Counted from the
    // bottom, the reward ends at 36 + 148 = 184, this runs from 212 to 284, and the window begins
    // at 752 - 36 - 404 = 312.
    link.At({0, 0}, {inset, 212}, {404, 72})
        .With("TouchArea", "{}")
        .With("UISubscriptionWithdrawalInfo", "{}")
        .Add(Says("Text", "Membership.Withdrawal", {blue, 26}).Fill());
    return std::move(CallsOnClick(link, cell, "HandleOnClickSubscriptionWithdrawalInfo"));
}

// Switch and Show both work from this list. The two Show calls split it without overlap: Renewed
// and Ending show Joined, the other three show Buying, in the same place. A state added here has
// to go into one of them, or that place stays empty.
constexpr States membershipStates{"NeverOrdered", "Renewed", "OrderedBefore", "Ending", "NeedPlayCondition"};

// While it runs, nothing is sold.
ScreenPart Joined() {
    return membershipStates.Show(
        ScreenPart("Joined")
            .At({1, 0}, {-inset, inset}, {716, 120})
            .With("UIImage", Plate(green, 32))
            .Add(ScreenPart("Sign").At({0, 0.5f}, {32, 0}, {56, 56}).With("UIImage", Picture("Glyph_Check", white)))
            .Add(Says("Text", "CashShop.SubscriptionActive", {white, 42}).Fill({220, 16})),
        {"Renewed", "Ending"});
}

ScreenPart MembershipCard(const std::string& path) {
    const std::string cell = path + ":UICashShopMembershipCellPresenter";
    // The last segment becomes the part's name, so Kinds/Trial/Month gives Month. Without a slash
    // rfind returns npos, npos + 1 wraps to 0, and the whole path is the name.
    const std::string name = path.substr(path.rfind('/') + 1);
    ScreenPart paper = BigCard(name, wideCard), buying("Buying");
    buying.At({1, 0}, {-inset, inset}, {716, 120})
        .Add(PurchaseButton({716, 120}, orange, path + "/Window", path + "/Buying/Tap").Fill())
        .Add(PurchaseTap(cell).Fill());
    // Paths with @ let the trial card and the regular one share this text. The button's window and
    // sound and the taps get the full path, as they are used on parts further down.
    return paper.With("LayoutElement", "{}")
        .With("SimpleFSMController",
              membershipStates.Switch({"@/Buying:SimpleFSMSetActive", "@/Joined:SimpleFSMSetActive"}))
        .With(
            "UICashShopMembershipCellPresenter",
            R"({"_purchaseStateFSMController":"@","_expireTimeLeftTimer":"@/Left","_orderCountText":"@/Payments/Count",
"_cashShopPurchaseButton":"@/Buying/Buy","_nextRewardPresenter":"@/Next"})")
        .Add(Window("Package_Membership", 404))
        .Add(ScreenPart("Payments")
                 .At({0, 1}, {inset + 14, -inset - 14}, {240, 46})
                 .With("UIImage", Plate("#1F3140D0", 23, unseen))
                 .Add(Says("Label", "Membership.Payments", {white, 24, "MiddleLeft"}).At({0, 0.5f}, {18, 0}, {150, 36}))
                 .Add(Told("Count", {white, 26, "MiddleRight"}).At({1, 0.5f}, {-18, 0}, {60, 36})))
        .Add(ScreenPart("Left")
                 .At({0, 1}, {inset + 170, -inset - 346}, {220, 46})
                 .Hidden()
                 .With("UIImage", Plate("#1F3140D0", 23, unseen))
                 .With("UIElementTimer", R"({"_text":"@/Text","_formatStyle":"WithUnitFixedCount2"})")
                 .Add(Told("Text", {white, 26}).Fill({24, 6})))
        .Add(Names("Name", "Membership.Friend.Name", {text, 46, "MiddleLeft"}).At({1, 1}, {-inset, -inset}, {716, 62}))
        .Add(Names("Desc", "Membership.Friend.Desc", {muted, 30, "MiddleLeft"}).At({1, 1}, {-inset, -102}, {716, 42}))
        .Add(Benefit("Blocks", "Block", 0))
        .Add(Benefit("FreeDraw", "Gift", 1))
        .Add(Benefit("Mileage", "Mileage", 2))
        .Add(Benefit("Packages", "Shop", 3))
        .Add(NextReward(path, cell))
        .Add(Withdrawal(cell))
        .Add(membershipStates.Show(std::move(buying), {"NeverOrdered", "OrderedBefore", "NeedPlayCondition"}))
        .Add(Joined());
}

// The path has to end in Days, because unlike MembershipCard this one names its part itself.
ScreenPart DaysCard(const std::string& path) {
    constexpr float window = 328;
    ScreenPart paper = BigCard("Days", narrowCard);
    // The digits in SeenIn stand for the two states: Name shows in the first, Active in the
    // second. Both have the same middle, -384 - 30 = -388 - 26 = -414, so one takes the other's
    // place exactly. The button is in neither, so this switch does not hide it.
    return paper.With("LayoutElement", "{}")
        .With("SimpleFSMController", TwoStates({"@/Name:SimpleFSMSetActive", "@/Active:SimpleFSMSetActive"}))
        .With("UICashShopLiteMembershipCellPresenter",
              R"({"_isActivatedSimpleFSMController":"@","_titleWithDuration":"@/Name",
"_activatedTextWithDuration":"@/Active/Text","_purchaseButton":"@/Buy"})")
        .Add(Window("Package_Membership", window))
        // What runs may be longer than what is sold here, such as the first month.
        .Add(SeenIn(Told("Name", {text, 42}).At({0.5f, 1}, {0, -window - inset - 20}, {window, 60}), "10"))
        .Add(
            Names("Desc", "Membership.Blocks.Name", {muted, 28}).At({0.5f, 1}, {0, -window - inset - 84}, {window, 42}))
        .Add(SeenIn(ScreenPart("Active")
                        .At({0.5f, 1}, {0, -window - inset - 24}, {window, 52})
                        .With("UIImage", Plate(green, 26, unseen))
                        .Add(Told("Text", {white, 28}).Fill({32, 8})),
                    "01"))
        .Add(PurchaseButton({window, 104}, blue, path + "/Window", path + "/Tap")
                 .At({0.5f, 0}, {0, inset}, {window, 104}))
        .Add(PurchaseTap(path + ":UICashShopLiteMembershipCellPresenter").At({0.5f, 0}, {0, inset}, {window, 104}));
}

ScreenPart MembershipTab() {
    ScreenPart tab(""), kinds("Kinds"), trial("Trial"), regular("Regular");
    trial.Fill().Add(MembershipCard("Kinds/Trial/Month"));
    // Lays the two cards side by side, 1240 + 24 + 400 = 1664 wide. The group controls neither
    // width nor height, so the cards keep the sizes they were given.
    regular.Fill()
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":24,"ControlWidth":false,"ControlHeight":false})")
        .Add(MembershipCard("Kinds/Regular/Month"))
        .Add(DaysCard("Kinds/Regular/Days"));
    kinds.Fill().Add(std::move(trial)).Add(std::move(regular));
    return tab.Fill()
        .With("UICashShopMembershipTabPresenter",
              R"({"_cashShopMembershipCellPresenter":"Kinds/Regular/Month",
"_cashShopMembershipTrialCellPresenter":"Kinds/Trial/Month","_cashShopLiteMembershipCellPresenter":"Kinds/Regular/Days",
"_trialSimpleFSMController":"Kinds"})")
        .Add(std::move(MakeStates(kinds, "Kinds", {"Trial", "Regular"})));
}

ScreenPart SubscribedPopup() {
    constexpr std::string_view popup = ".:UIMembershipSubscribedPopupPresenter";
    ScreenPart paper = Card({960, 760}), words("Words");
    // Three texts lie in one place, and the state picks one. Month has a fixed text from its key,
    // while the presenter fills in Trial and Days.
    words.At({0.5f, 0}, {0, 176}, {820, 60})
        .Add(Says("Month", "Membership.SubscribedDesc", {muted, 34}).Fill())
        .Add(Told("Trial", {muted, 34}).Fill())
        .Add(Told("Days", {muted, 34}).Fill());
    // Changes words in place, so it has to come before words is moved into the paper.
    MakeStates(words, "Card/Words", {"Month", "Trial", "Days"});
    paper.Add(CelebrationParts::Shine({0, 90}, 620))
        .Add(ScreenPart("Picture")
                 .At({0.5f, 1}, {0, -72}, {380, 380})
                 .With("UIImage", Picture("Package_Membership", white)))
        .Add(Says("Welcome", "Membership.Welcome", {text, 52}).At({0.5f, 0}, {0, 236}, {820, 76}))
        .Add(std::move(words))
        .Add(MainButton("OK", "BuildingDetail.Great", orange, popup, "HandleOnClick")
                 .At({0.5f, 0}, {0, 44}, {440, 112}));
    return Popup("UIMembershipSubscribedPopupPresenter", R"({"_simpleFSMController":"Card/Words",
"_trialDescText":"Card/Words/Trial","_liteDescText":"Card/Words/Days"})",
                 std::move(paper));
}

// Got, next, or later.
ScreenPart PaymentRow(std::string_view plate, std::string_view sign, std::string_view color) {
    // The root of a row has no name, so the presenter's paths begin with its children. Rewards
    // starts empty and is the root for the item cells, which line up from the right.
    return Row("", {1040, 150})
        .With("UIImage", Plate(plate, 28))
        .With("UIMembershipAccumulatedPaymentRewardPopupCellPresenter",
              R"({"_orderText":"Count","_itemCellRoot":"Rewards"})")
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {28, 0}, {68, 68})
                 .With("UIImage", Plate(color, 34, unseen))
                 .Add(Glyph(sign, white, 28)))
        .Add(Told("Count", {text, 38, "MiddleLeft"}).At({0, 0.5f}, {124, 0}, {180, 60}))
        .Add(ScreenPart("Rewards")
                 .At({1, 0.5f}, {-24, 0}, {680, 114})
                 .With("HorizontalLayoutGroup",
                       R"({"ChildAlignment":"MiddleRight","Spacing":12,"ControlWidth":false,"ControlHeight":false})"));
}

ScreenPart PaymentRewardsPopup() {
    ScreenPart paper = Card({1128, 600}, "Membership.PaymentRewards");
    // The templates are the three rows registered below, found by name. Fill takes 88 off the
    // width, and 1128 - 88 = 1040 is just the width of a row.
    paper.Add(Scroll("Rewards", ScreenPart("Content").At({0, 1}, {}, {100, 100}))
                  .With("ListView", R"({"ItemTemplates":[{"Original":"UIMembershipRewardEarned","Padding":12},
{"Original":"UIMembershipRewardNext","Padding":12},{"Original":"UIMembershipRewardLater","Padding":12}]})")
                  .Fill({88, 180}, {0, -46}));
    return Popup("UIMembershipAccumulatedPaymentRewardPopupPresenter", R"({"_listView":"Card/Rewards",
"_itemCellTemplate":"UIMailItemReward","_blockItemCellTemplate":"UIMailBlockReward"})",
                 std::move(paper));
}

// A global, so it is set up during static initialization. The last three names have to match the
// templates in PaymentRewardsPopup; their rows differ only in plate, sign and colour.
const RegisterScreens subscriptions([](ScreenFolder& screens) {
    screens.Add("UICashShopPeriodicTab", DealTab());
    screens.Add("UICashShopMembershipTab", MembershipTab());
    screens.Add("UIMembershipSubscribedPopup", SubscribedPopup());
    screens.Add("UIMembershipAccumulatedPaymentRewardPopup", PaymentRewardsPopup());
    screens.Add("UIMembershipRewardEarned", PaymentRow("#DDF0E1FF", "Check", green));
    screens.Add("UIMembershipRewardNext", PaymentRow("#FFF0D2FF", "Gift", orange));
    screens.Add("UIMembershipRewardLater", PaymentRow(inner, "Lock", locked));
});

}

}
