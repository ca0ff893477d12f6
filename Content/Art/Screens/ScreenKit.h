#pragma once

#include "Base/Types/ShopTypes.h"
#include "Content/Art/Screens/ScreenLooks.h"
#include "Content/Art/Screens/ScreenPart.h"
#include "Content/Art/Screens/ScreenStates.h"

// What the game's screens are made of. Whoever writes a new one takes its parts from here, so that all look and answer
// alike:
//     Popup("UIMailBoxPopupPresenter", R"({"_tabs":"Card/Tabs"})", Card({1440, 920}, "Mail.Title").Add(...))
// Texts are named by their keys below "client.", and places by paths from the root of the screen. The colours stand in
// ScreenLooks.h, what changes with a state in ScreenStates.h, and what only some features show in headers of their own.
namespace Nimb::Content::ScreenKit {

using namespace ScreenLooks;

constexpr float edge = 32, gap = 24, barHeight = 80, mainButtonHeight = 112;
// Between the edge of the screen and what lies around the world.
constexpr float margin = 28;
constexpr std::string_view safeArea = R"({"_left":true,"_right":true,"_top":true,"_bottom":true,"_useLetterBox":true})";

// ---- Whole screens

enum class Currency { GreenEssence, BlockPiece, Crystal };
// Full screen, with an arrow that leaves it, a title, and what the player has of these currencies. The content fills it
// below the bar, and its path is "Content/Body".
ScreenPart Panel(std::string_view component, std::string_view fields, std::string_view titleKey, ScreenPart body,
                 std::initializer_list<Currency> purse = {});
// The same with the arrow alone. The content, called "Content", fills all of it. The arrow and the back key do what the
// action says.
ScreenPart MeadowPanel(std::string_view component, std::string_view fields, ScreenPart content,
                       std::string_view leave = "PanelExitActionBehaviour");
// A plate for the upper left corner of such a panel, with room for a sign before its "Text".
ScreenPart SignedTitle(float width);
// Before the darkened game. The back key closes it.
ScreenPart Popup(std::string_view component, std::string_view fields, ScreenPart card);
// Paper in the middle of the screen, called "Card", with a title where there is a key, and a button that closes it.
ScreenPart Card(Vector2 size, std::string_view titleKey = {});
// The same paper with nothing on it, and a button for its upper right corner.
ScreenPart Paper(Vector2 size);
ScreenPart CloseButton();
// Leads out of the mode that it belongs to, or out of what else the action leaves, from the upper left corner.
ScreenPart LeaveButton(std::string_view action = "GameModeExitActionBehaviour");
// The place of a screen that some feature brings, or of nothing.
ScreenPart Slot(std::string_view address);

struct TabPlan {
    std::string_view Name, Sign, Key;
};
enum class TabPlace { Above, AtTheLeft };
// For a UIElementTabButtonGroup. The dots of a tab are called "New" and "Free". It is as long as its tabs are.
ScreenPart Tabs(std::string_view name, std::initializer_list<TabPlan> plans, TabPlace place = TabPlace::Above,
                Vector2 size = {248, 80});
// For the UIElementTabButton of a tab that looks otherwise. Its own controller shows whether it is chosen.
std::string TabFields(std::string_view moreFields = {});

// ---- Lists

// In which something stands beside its name. As wide as the list that holds it.
ScreenPart Row(std::string_view name, Vector2 size);
// Rows or cells that scroll and are made for as many entries as there are. The original is the address of a screen.
ScreenPart List(std::string_view name, std::string_view original, float spacing = 12);
ScreenPart Grid(std::string_view name, std::string_view original, int columns, Vector2 spacing = {gap, gap});
// Scrolls what is written into its "View/Content", which is as high as its parts.
ScreenPart Scroll(std::string_view name, ScreenPart content);
enum class ScrollWay { Down, Across };
// For lists with other originals, or more of them: the component makes their cells below "View/Content".
ScreenPart ScrollView(std::string_view name, std::string_view component, std::string_view fields,
                      ScrollWay way = ScrollWay::Down);
ScreenPart ScrollView(std::string_view name, std::string_view component, std::string_view fields, ScreenPart content,
                      ScrollWay way = ScrollWay::Down);

// ---- Texts

// Longer words get smaller, down to half the size.
struct TextLook {
    std::string_view Color = text;
    float Size = 32;
    std::string_view Alignment = "MiddleCenter";
};
// In the player's language.
ScreenPart Says(std::string_view name, std::string_view key, const TextLook& look = {});
// What the program fills in.
ScreenPart Told(std::string_view name, const TextLook& look = {});
// Longer words go on in the next line.
ScreenPart Lines(std::string_view name, const TextLook& look = {});
// Below a button around the world: it reads well over whatever lies behind. Its key stands below "Hud.".
ScreenPart Label(std::string_view key, float height);
// One of those texts, for a LocalizedText.
std::string Translated(std::string_view key);

// Lets players write into a part. It needs an InputText, and may have further fields: R"("SelectsAllOnFocus":true)".
ScreenPart& MakeInput(ScreenPart& part, std::string_view moreFields = {});
// Called "View". The words stand there until there are others.
ScreenPart InputText(std::string_view hintKey, float size);
// These operations of the component hear what is typed, when the player is done, and that he begins anew.
struct SearchCalls {
    std::string_view Component, OnChange, OnSubmit, OnClear;
};
ScreenPart SearchField(std::string_view name, std::string_view hintKey, const SearchCalls& calls);

// ---- Pictures and signs

// A picture that the program loads.
ScreenPart Image(std::string_view name);
ScreenPart Glyph(std::string_view sign, std::string_view color, float less);
ScreenPart Disc(std::string_view name, std::string_view color, float size, std::string_view more = {});
// On the upper right corner of what has news.
ScreenPart Dot(const char* name, std::string_view color);
ScreenPart NewMark(const char* name);
// On a special block.
ScreenPart GradeBadge(Vector2 corner, Vector2 position, float size);
// Lies over what leads to a feature until that is open.
ScreenPart LockedCover(std::string_view feature, float radius, float signSize);
// Fills from the left: its "Fill" is a SlicedFilledImage.
ScreenPart Gauge(std::string_view name, Vector2 size, std::string_view color = orange);
// Fills clockwise around what is added to it.
ScreenPart RoundGauge(std::string_view name, std::string_view color, float size, float width, std::string_view inside);
// A hand that goes the way that a finger should go. What it carries is called "Carried".
ScreenPart DragGuide(std::string_view name, ScreenPart carried);

// ---- Things and players

// In which the component shows a mesh.
ScreenPart MeshView(std::string_view name, std::string_view component, std::string_view fields, float scale,
                    float height);
// For a UIContentsLoaderBlockMesh and a UIContentsLoaderCostume, with these fields.
ScreenPart BlockView(std::string_view name, std::string_view fields = "{}");
ScreenPart CostumeView(std::string_view name, std::string_view fields = "{}");
// An item and how many of it, for a UIContentsLoaderItemInfo.
ScreenPart RewardTile(std::string_view name, float size);

// A player's face, in a circle of this size.
ScreenPart Avatar(Vector2 corner, Vector2 position, float size);
// The same in the frame of his grade as a creator, and what fills both when a UIUserProfilePresenter shows him.
ScreenPart FramedAvatar(Vector2 corner, Vector2 position, float size);
std::string FillAvatar(std::string_view path);
// A face with the name below it, for a UIMypoProfileImageWithNamePresenter.
ScreenPart NamedAvatar(std::string_view name, float size, std::string_view color = text);
// A player's master level, over his face. The number is called "Text".
ScreenPart LevelBadge(Vector2 corner, Vector2 position, float size);
// Counts who likes or follows somebody, with its sparks. It is its own controller.
inline constexpr std::string_view socialButton = R"({"_text":"@/Count","_vfxGO":"@/Sparks","_fsmController":"@",
"_enableClickSound":"event:/se/roaming_mode/cityrating_visit_stamp",
"_disableClickSound":"event:/se/button_unequip_general"})";

// How much the player has of a currency, and the way to more, in the upper right corner of a part with this path.
ScreenPart Amount(const char* name, std::string_view sign, std::string_view color, Vector2 position,
                  std::string_view content = "Content");
// Keeps it up to date, for the ConnectPipes of the screen whose "Content" that part is.
std::string AmountPipe(std::string_view name);
// Makes a part the place that gains of a kind fly to.
ScreenPart& TakesGains(ScreenPart& part, std::string_view gain);
// The sign of a currency shakes when some of it arrives, and when a block was paid with it.
ScreenPart& ShakesWith(ScreenPart& sign, Base::UICurrencyType currency);

// ---- Buttons

// Says what it does. Orange is for the one main action of a screen, green for all that is taken, blue for the rest.
ScreenPart MainButton(std::string_view name, std::string_view key, std::string_view color, std::string_view target,
                      std::string_view operation, Vector2 size = {440, mainButtonHeight});
// With a price in place of words, for a UIElementPrice called "Price".
ScreenPart PriceButton(std::string_view name, std::string_view key, std::string_view color, std::string_view target,
                       std::string_view operation, Vector2 size = {440, mainButtonHeight});
// For any place, which it does not have yet, with some room at the right end for a PriceTag.
ScreenPart ActionButton(std::string_view name, std::string_view key, std::string_view color, std::string_view target,
                        std::string_view operation, float room = 0);
ScreenPart PriceTag();
// The states of a UIPurchaseButtonElement, and of the UIPriceBadgeElement that tells how much is saved.
constexpr States purchaseStates{
    "Price", "PriceWithPurchaseInfo", "DisabledWithTimer", "DisabledPrice", "Advertisement", "Free", "Pass"};
constexpr States priceBadgeStates{"None", "Discount", "Profit"};
// Shows a sign alone, where that is known from elsewhere.
ScreenPart SignButton(std::string_view name, std::string_view sign, std::string_view target, std::string_view operation,
                      float size = 104);

// Make a button of what looks otherwise. The target is a component of any object, by its path.
ScreenPart& CallsOnClick(ScreenPart& part, std::string_view target, std::string_view operation);
// For what costs something.
ScreenPart& PaysOnClick(ScreenPart& part, std::string_view target, std::string_view operation);
// Guides find it by its name.
ScreenPart& MakeButton(ScreenPart& part, std::string_view name, std::string_view component,
                       std::string_view fields = "{}", std::string_view operation = "HandleOnClick");
// Some feature says what it does, and may lay a badge over it: the screen "UIHudBadge_" with the name.
ScreenPart& MakeHudButton(ScreenPart& part, std::string_view name);
// One of the calls that events of components make.
std::string Call(std::string_view target, std::string_view operation);
// For a component that does one thing when something happens, such as a BackKeyTriggerBehaviour.
std::string Triggers(std::string_view target, std::string_view operation);

// ---- Values that stay up to date

std::string Pipe(std::string_view plug, std::string_view processors, std::string_view action);
// For a PipelineDefComponent that somebody connects.
std::string Pipes(std::initializer_list<std::string> pipes);
// For a part that connects them itself, as long as it is there.
ScreenPart ConnectPipes(ScreenPart part, std::initializer_list<std::string> pipes);

}
