/*
 * Builds two popups about a Pipo as trees of ScreenPart and registers them with the settings for
 * their icons and animators. Popup makes the root, on which the popup's own class stands, and
 * finishes a part called Panel that its callers have already filled. Components find each other by
 * paths in text: "@" begins at the part that holds the component, a plain name at the root. So a
 * part can't be renamed or moved without changing the paths through it, also those given to
 * MakeStates and Abilities.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/PipoParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// Residents from head to foot, with what they can do and what they tell of themselves.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// Within the unnamed namespace this card hides the one from the shared looks, so Popup has to
// write ScreenLooks::card for the ground of the panel.
constexpr std::string_view card = "#EDF1F4FF", muted = "#6B7D8BFF";
constexpr Vector2 middle{0.5f, 0.5f}, topLeft{0, 1};
// The window ends at 28 + 580 = 608, which leaves 32 before the texts. They end at 640 + 692 =
// 1332, so 28 remain in a panel 1360 wide.
constexpr float textLeft = 640, textWidth = 692;

// Doubled braces come out of fmt as single ones, and the bool as true or false, just as JSON wants
// it. The arguments go in unescaped.
std::string Paragraph(std::string_view color, float size, std::string_view alignment, bool isBold = false) {
    return fmt::format(
        R"({{"Color":"{}","RaycastTarget":false,"Style":{{"FontSize":{},"IsBold":{},"Alignment":"{}","Horizontal":"Wrap","Vertical":"Truncate"}}}})",
        color, size, isBold, alignment);
}

std::string Call(std::string_view component, std::string_view operation) {
    return fmt::format(R"({{"TargetGraphic":"@","OnClick":{{"calls":[{{"target":"{}","operation":"{}"}}]}}}})",
                       component, operation);
}

// PlugDef is added here, so the plug is given without its ending: PerkName becomes the type
// PerkNamePlugDef.
std::string Pipe(std::string_view plug, std::string_view path) {
    return fmt::format(
        R"({{"Plug":{{"type":"{}PlugDef"}},"Processors":[],"Action":{{"type":"SetTextActionDef","Text":"{}"}}}})", plug,
        path);
}

ScreenPart Text(const char* name, Vector2 position, Vector2 size, const std::string& words) {
    return ScreenPart(name).At(topLeft, position, size).With("UIText", words);
}

// What it is good at, and what that brings to those who have it.
ScreenPart Category(bool isOwned) {
    ScreenPart category("Category");
    category.At(topLeft, {}, {textWidth, 104})
        .With("UIImage", Plate(card, 26, R"("RaycastTarget":false)"))
        .With("PipelineDefComponent",
              fmt::format(R"({{"_pipelineDefs":[{},{{"Plug":{{"type":"PerkCategoryIconPlugDef"}},"Processors":[],
"Action":{{"type":"SetPerkCategoryIconActionDef","Target":"@/Icon"}}}}]}})",
                          Pipe("PerkCategoryName", "@/Name")))
        .With("UISimplePerkCategoryPresenter",
              isOwned ? R"({"_masteryText":"@/Mastery","_nextLevelMasteryText":"@/Next","_pipelineDefComponent":"@"})"
                      : R"({"_pipelineDefComponent":"@"})")
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {20, 0}, {68, 68})
                 .With("UIImage", Plate(white, 34, R"("RaycastTarget":false)"))
                 .With("UIPerkCategoryIcon", R"({"_backgroundImage":"@","_iconImage":"@/Sign"})")
                 .Add(ScreenPart("Sign").Fill({30, 30}).With("UIImage",
                                                             R"({"PreserveAspect":true,"RaycastTarget":false})")))
        .Add(ScreenPart("Name").At({0, 0.5f}, {106, 0}, {380, 44}).With("UIText", Words("", text, 32, "MiddleLeft")));
    // A Pipo that is not owned gets no Mastery and no Next. The choice of fields above must agree
    // with this, or the presenter's paths would lead nowhere.
    if (!isOwned) return category;
    return category
        .Add(ScreenPart("Star").At({1, 0.5f}, {-104, 0}, {40, 40}).With("UIImage", Picture("Glyph_Rating", orange)))
        .Add(ScreenPart("Mastery")
                 .At({1, 0.5f}, {-24, 0}, {70, 44})
                 .With("UIText", Words("", text, 34, "MiddleRight"))
                 .With("UIElementSameTextGroup", R"({"_texts":["@"]})"))
        .Add(
            ScreenPart("Next")
                .At({1, 0.5f}, {-24, -32}, {70, 32})
                .With("UIText", Words("", blue, 26, "MiddleRight"))
                .Add(ScreenPart("Sign").At({0, 0.5f}, {-2, 0}, {22, 22}).With("UIImage", Picture("Glyph_Next", blue))));
}

// Begins 16 below the category, which is 104 high, and fills the rest of Abilities: 120 + 148 =
// 268. Desc ends at 60 + 76 = 136, so 12 remain below it.
ScreenPart Talent() {
    return ScreenPart("Talent")
        .At(topLeft, {0, -120}, {textWidth, 148})
        .With("UIImage", Plate(card, 26, R"("RaycastTarget":false)"))
        .With(
            "UISimplePipoTalentPresenter",
            R"({"_icon":"@/Icon","_titleText":"@/Title","_descText":"@/Desc","_talentNextLevelValueColor":"#2F80C9FF"})")
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {20, 0}, {68, 68})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})")
                 .With("UIPerkTalentIcon",
                       R"({"_iconImage":"@","_showTooltipOnClick":false,"_emptyTalentIcon":"Icon_Pipo"})"))
        .Add(Text("Title", {106, -18}, {560, 40}, Words("", text, 30, "MiddleLeft")))
        .Add(Text("Desc", {106, -60}, {560, 76}, Paragraph(muted, 26, "UpperLeft")));
}

// The path must be the place where the caller will add this part, counted from the root, since
// GainedLevels gets it. With a positive y the levels stand above the upper edge, 172 - 64 = 108
// below the panel's top and so beside the perk.
ScreenPart Abilities(std::string_view path, bool isOwned = true) {
    return ScreenPart("Abilities")
        .At(topLeft, {textLeft, -172}, {textWidth, 268})
        .With("UISimplePipoPerkCategoryAndTalentPresenter",
              R"({"_simplePerkCategoryPresenter":"@/Category","_simplePipoTalentPresenter":"@/Talent",
"_pipoLevelIconListPresenter":"@/Levels"})")
        .Add(Category(isOwned))
        .Add(Talent())
        .Add(PipoParts::GainedLevels(path, {1, 1}, {0, 64}, 34));
}

// The side is 0 for the left edge and 1 for the right one. The offset of 46, half the width, puts
// the middle of the arrow on that edge. The click goes to the popup's class on the root.
ScreenPart Arrow(const char* name, std::string_view popup, std::string_view operation, std::string_view sign,
                 float side) {
    return ScreenPart(name)
        .At({side, 0.5f}, {side > 0 ? 46.0f : -46.0f, 0}, {92, 92})
        .With("UIImage", Plate(paper, 46, shadow))
        .With("Button", Call(fmt::format(".:{}", popup), operation))
        .Add(ScreenPart("Sign").Fill().With("UIText", Words(sign, blue, 60, "MiddleCenter")));
}

// The Pipo stands in the open.
ScreenPart Window(float height) {
    // Keeps 28 free above and below: a panel of 840 gets a window of 784 and a Pipo of 680.4,
    // standing on the window's bottom. As the window loses a fixed 56, under a height of about 295
    // the Pipo would be taller than its window.
    return ScreenPart("Window")
        .At({0, 0.5f}, {28, 0}, {580, height - 56})
        .With("UIImage", Plate(white, 34, R"("RaycastTarget":false)"))
        .With("GradientEffect", R"({"FirstColor":"#9FD4F2FF","SecondColor":"#E3F5DCFF"})")
        .Add(ScreenPart("Pipo")
                 .At({0.5f, 0}, {}, {580, height * 0.81f})
                 .With("RawImage", "{}")
                 .With("PipoPreviewImage", "{}")
                 .With("UIPipoFullImageRenderPresenter", "{}")
                 .With("Button", Call("@:UIPipoFullImageRenderPresenter", "HandleOnClickPipo")));
}

// All that the popups share. Their own class stands on the root.
ScreenPart Popup(std::string_view component, std::string_view abilities, std::string_view fields, ScreenPart panel,
                 float height) {
    // Both arrows have one parent because the popup's class is given it as Panel/Arrows. It fills
    // the panel, whose edges the arrows need.
    ScreenPart arrows("Arrows");
    arrows.Fill()
        .Add(Arrow("Previous", component, "HandleOnClickPrevPipo", "\u2039", 0))
        .Add(Arrow("Next", component, "HandleOnClickNextPipo", "\u203A", 1));
    panel.At(middle, {}, {1360, height})
        .With("UIImage", Plate(ScreenLooks::card, 48, shadow))
        .With("PipelineDefComponent", fmt::format(R"({{"_pipelineDefs":[{},{}]}})", Pipe("PerkPipoFullName", "@/Name"),
                                                  Pipe("PerkName", "@/Perk")))
        .Add(Text("Name", {textLeft, -32}, {580, 64}, Words("", text, 48, "MiddleLeft")))
        .Add(Text("Perk", {textLeft, -100}, {400, 40}, Words("", muted, 28, "MiddleLeft")))
        .Add(std::move(arrows))
        .Add(ScreenPart("Close")
                 .At({1, 1}, {-24, -24}, {72, 72})
                 .With("UIImage", Plate(card, 36))
                 .With("PopupCloseActionBehaviour", "{}")
                 .With("Button", Call("@:PopupCloseActionBehaviour", "Execute"))
                 .Add(ScreenPart("Sign").Fill({40, 40}).With("UIImage", Picture("Glyph_Close", text))));
    // The caller's fields are written straight after the last of the shared ones, so they must
    // begin with a comma, or be empty as for the talent popup.
    return ScreenPart("")
        .Fill()
        .With("PipelineDefGroupComponent", R"({"_pipelineDefBehaviours":["Panel"]})")
        .With(component, fmt::format(R"({{"_uiSimplePipoPerkCategoryAndTalentPresenter":"{}",
"_pipelineDefGroupComponent":".","_pipoPrevNextArrowButtonRoot":"Panel/Arrows",
"_uiPipoFullImageRenderPresenter":"Panel/Window/Pipo"{}}})",
                                     abilities, fields))
        .Add(std::move(panel));
}

// Sets no place, so the caller goes on with At or Fill. The key Find becomes
// $client.PipoPopup.Find.
ScreenPart TranslatedWords(const char* name, std::string_view key, const std::string& words) {
    return ScreenPart(name)
        .With("UIText", words)
        .With("LocalizedText", fmt::format(R"({{"Text":"@","_overrideKey":true,"_key":"$client.PipoPopup.{}"}})", key));
}

// The click is bound to UIFullImagePipoInfoPopupPresenter on the root, so the button belongs in a
// popup of that class. It takes the lowest 20 + 84 = 104 of its parent.
ScreenPart WideButton(const char* name, std::string_view key, std::string_view operation) {
    return ScreenPart(name)
        .At({0.5f, 0}, {0, 20}, {420, 84})
        .With("UIImage", Plate(blue, 28, shadow))
        .With("Button", Call(".:UIFullImagePipoInfoPopupPresenter", operation))
        .Add(TranslatedWords("Label", key, Words("", white, 32, "MiddleCenter")).Fill());
}

// Follows Abilities, which ends at 172 + 268 = 440, after a gap of 20, and leaves 28 below it: 460
// + 352 = 812 of 840.
ScreenPart StoryCard(const char* name) {
    return ScreenPart(name)
        .At(topLeft, {textLeft, -460}, {textWidth, 352})
        .With("UIImage", Plate(card, 26, R"("RaycastTarget":false)"));
}

ScreenPart Story() {
    return StoryCard("Story")
        .With("CanvasGroup", "{}")
        .With("UISimplePipoStoryPresenter", R"({"_headlineText":"@/Headline","_storyText":"@/Text"})")
        .Add(Text("Headline", {28, -24}, {636, 100}, Paragraph(text, 32, "UpperLeft", true)))
        .Add(Text("Text", {28, -132}, {636, 200}, Paragraph(muted, 28, "UpperLeft")));
}

// The lock goes as the player hears the story.
ScreenPart LockedStory(std::string_view path) {
    // Told and Wait are empty parts that hold their places among the states, so that Listen alone
    // has a button to show.
    ScreenPart lock("Lock");
    lock.Fill()
        .Add(ScreenPart("Told"))
        .Add(WideButton("Listen", "Listen", "HandleOnClickStoryUnlock"))
        .Add(ScreenPart("Wait"));
    // The path given in is that of Owned, so Locked and Lock must stay the names of the parts made
    // here. After the move below, lock is no longer usable.
    MakeStates(lock, fmt::format("{}/Locked/Lock", path), {"Told", "Listen", "Wait"});
    return StoryCard("Locked")
        .Hidden()
        .With("CanvasGroup", "{}")
        .Add(ScreenPart("Sign").At({0.5f, 1}, {0, -34}, {96, 96}).With("UIImage", Picture("Glyph_Lock", calm)))
        .Add(
            TranslatedWords("Text", "Secret", Paragraph(muted, 28, "MiddleCenter")).At({0.5f, 1}, {0, -140}, {600, 80}))
        .Add(std::move(lock));
}

// The Animator must stand on this part, as the clips of PipoStory name Story and Locked, its
// children, and fade them through the CanvasGroup that each has.
ScreenPart Owned() {
    constexpr std::string_view path = "Panel/Parts/Owned";
    ScreenPart owned("Owned");
    owned.Fill()
        .With("Animator", R"({"Controller":"PipoStory"})")
        .Add(Abilities("Panel/Parts/Owned/Abilities"))
        .Add(Story())
        .Add(LockedStory(path));
    return MakeStates(owned, path, {"Story", "Locked"});
}

ScreenPart Missing() {
    ScreenPart ways = StoryCard("Ways");
    // Mostly there is no button below the second one.
    for (const auto& [way, top] : {std::pair("Gate", -60.0f), {"Elsewhere", -106.0f}, {"Event", -60.0f}}) {
        // One word serves as the part's name and as its key. Elsewhere is centred in the card: 106
        // + 140 + 106 = 352. The others end at 60 + 140 = 200, clear of the button, which begins
        // at 352 - 104 = 248.
        ways.Add(TranslatedWords(way, way, Paragraph(muted, 30, "MiddleCenter")).At({0.5f, 1}, {0, top}, {600, 140}));
    }
    MakeStates(ways, "Panel/Parts/Missing/Ways", {"Gate", "Elsewhere", "Event"});
    ways.Add(WideButton("Find", "Find", "HandleOnClickGoToGacha"));
    ScreenPart missing("Missing");
    return missing.Fill().Add(Abilities("Panel/Parts/Missing/Abilities", false)).Add(std::move(ways));
}

ScreenPart Balloon() {
    return ScreenPart("Balloon")
        .At({0.5f, 1}, {0, -24}, {524, 104})
        .With("UIImage", Plate("#FFFFFFF2", 40, shadow))
        .With("TweenAnimation",
              R"({"Kind":"Scale","IsFrom":true,"Vector":[0.6,0.6,1],"Duration":0.3,"Ease":"OutBack","AutoKill":false})")
        .With("UIPipoChatBalloonPresenter", R"({"_chatText":"@/Text","_tweens":["@"]})")
        .Add(ScreenPart("Text").Fill({44, 16}).With("UIText", Paragraph(text, 28, "MiddleCenter")));
}

// Abilities is here twice: that of Owned goes in as the shared field, that of Missing as
// _uiSimpleLockedPipoInfoPresenter. The 840 for window and panel must stay the same, or the
// window's margins go wrong.
ScreenPart InfoPopup() {
    ScreenPart parts("Parts");
    parts.Fill().Add(Missing()).Add(Owned());
    MakeStates(parts, "Panel/Parts", {"Missing", "Owned"});
    ScreenPart panel("Panel");
    panel.Add(Window(840).Add(Balloon())).Add(std::move(parts));
    return Popup("UIFullImagePipoInfoPopupPresenter", "Panel/Parts/Owned/Abilities",
                 R"(,"_uiSimplePipoStoryPresenter":"Panel/Parts/Owned/Story",
"_uiSimpleLockedPipoInfoPresenter":"Panel/Parts/Missing/Abilities","_pipoChatBalloonPresenter":"Panel/Window/Balloon",
"_unlockStoryAnimator":"Panel/Parts/Owned","_unlockFSMController":"Panel/Parts","_tabFSMController":"Panel/Parts/Owned",
"_storyUnlockFSMController":"Panel/Parts/Owned/Locked/Lock","_acquisitionFSMController":"Panel/Parts/Missing/Ways",
"_findButton":"Panel/Parts/Missing/Ways/Find")",
                 std::move(panel), 840);
}

}

// The panel may bring parts of its own but must be called Panel. Abilities ends at 440, so the
// height has to be more than that.
ScreenPart PipoParts::WholePipoPopup(std::string_view component, std::string_view fields, ScreenPart panel,
                                     float height) {
    panel.Add(Window(height)).Add(Abilities("Panel/Abilities"));
    return Popup(component, "Panel/Abilities", fields, std::move(panel), height);
}

namespace {

void WritePipoScreenAnimations(ArtFolder& art) {
    // Makes a clip of 0.6 seconds with two keys, each a time and then a value. An empty path means
    // the part with the Animator itself, which then needs the CanvasGroup.
    const auto fade = [](std::string_view name, std::string_view path, float from, float to) {
        return fmt::format(
            R"({{"name":"{}","length":0.6,"curves":[{{"path":"{}","component":"CanvasGroup","field":"Alpha","values":[[0,{},0,0],[0.6,{},0,0]]}}]}})",
            name, path, from, to);
    };
    art.AddSettings({"PerkCategoryIconCatalog"}, "PerkCategoryIconCatalog",
                    R"({"Entries":[{"Key":"Baking","Icon":"Glyph_Bakery","BackgroundColor":"#F2A23AFF"},
{"Key":"Gardening","Icon":"Glyph_Garden","BackgroundColor":"#4CAF6AFF"},
{"Key":"Service","Icon":"Glyph_Service","BackgroundColor":"#E8625AFF"},
{"Key":"Crafts","Icon":"Glyph_Crafts","BackgroundColor":"#8C7AD6FF"}],
"_all":{"Icon":"Glyph_Pipo","BackgroundColor":"#3FA7F0FF"},"_fallback":{"Icon":"Glyph_Perk","BackgroundColor":"#3FA7F0FF"}})");
    // Anyone who waits for an icon sees it come, or sees it as a ghost that is not there yet.
    art.AddSettings({"PipoLevelIcon"}, "AnimatorController",
                    fmt::format(R"({{"machine":{{"layers":[{{"name":"Base","states":[{{"name":"Idle"}},
{{"name":"Active","clip":"Active"}},{{"name":"Ghost","clip":"Ghost","loops":true}}]}}]}},"clips":[{},{}]}})",
                                fade("Active", "", 0, 1), fade("Ghost", "", 0.25f, 0.8f)));
    // Either trigger leads to its clip from any state, so Unlock and Open need no order between
    // them.
    art.AddSettings(
        {"PipoStory"}, "AnimatorController",
        fmt::format(
            R"({{"machine":{{"parameters":[{{"name":"Unlock","kind":"Trigger"}},{{"name":"Open","kind":"Trigger"}}],
"layers":[{{"name":"Base","states":[{{"name":"Idle"}},{{"name":"Unlock","clip":"Unlock"}},{{"name":"Open","clip":"Open"}}],
"anyStateTransitions":[{{"to":"Unlock","conditions":[{{"parameter":"Unlock"}}]}},{{"to":"Open","conditions":[{{"parameter":"Open"}}]}}]}}]}},
"clips":[{},{}]}})",
            fade("Unlock", "Locked", 1, 0), fade("Open", "Story", 0, 1)));
}

const RegisterScreens pipos([](ScreenFolder& screens) {
    screens.Add("UIPipoInfoPopup", InfoPopup());
    screens.Add("UIPipoTalentInfoPopup",
                PipoParts::WholePipoPopup("UIFullImagePipoTalentInfoPopupPresent", "", ScreenPart("Panel"), 540));
    WritePipoScreenAnimations(screens.Art);
});

}

}
