/*
 * Makes the parts that the screens of the collections share: the full description of a block, a
 * button that turns pages and a plate with a sign. The description is a column of three: a window
 * with the preview, the words, and at the bottom what is owned or how to get more. Its presenter
 * sits on the outermost part and finds the rest by path. Paths with @ start at the part that holds
 * the component, while those made from the path argument start at the root of the screen, so that
 * argument must be the true place of the part.
 */
#include "Content/Art/Screens/CollectionParts.h"

#include <fmt/format.h>

namespace Nimb::Content::CollectionParts {

namespace {

// The fixed heights in the column of BlockDetail. With three gaps they take 206 + 84 + 112 + 54 =
// 456, and the window gets what is left.
constexpr float wordsHeight = 206, noteHeight = 84, buttonHeight = 112, gap = 18;

// Half the size as the radius makes the plate a circle: 60 gives a radius of 30 and a glyph of
// 27.6. The corner is also the side from which the position counts, so offsets from the right or
// the top are negative.
ScreenPart RoundSign(std::string_view name, std::string_view sign, std::string_view color, Vector2 corner,
                     Vector2 position, float size) {
    return ScreenPart(std::string(name))
        .At(corner, position, {size, size})
        .With("UIImage", Plate(color, size / 2, unseen))
        .Add(Glyph(sign, white, size * 0.46f));
}

ScreenPart DayNightButton(std::string_view path) {
    // The button needs its own place from the root, such as Card/Detail/Window/DayNight, while the
    // click goes to the presenter at Card/Detail.
    const std::string place = fmt::format("{}/Window/DayNight", path);
    ScreenPart button("DayNight");
    button.At({1, 0}, {-14, 14}, {92, 92})
        .With("UIImage", Plate(card, 46, shadow))
        .Add(ScreenPart("Night").Fill({42, 42}).With("UIImage", Picture("Glyph_Moon", calm)))
        .Add(ScreenPart("Day").Fill({42, 42}).With("UIImage", Picture("Glyph_Sunny", orange)));
    // MakeStates changes the button in place, so its result can be dropped here and the button
    // passed on to CallsOnClick. The names in the list are those of the two children.
    MakeStates(button, place, {"Night", "Day"});
    return std::move(
        CallsOnClick(button, fmt::format("{}:UIBlockDetailPresenter", path), "HandleOnToggleDayNightMode"));
}

// Only special blocks have a grade.
ScreenPart Type(std::string_view path) {
    // Every state has a child of its name, even where it has nothing to show: Normal, Unused and
    // Mannequin are empty, so the grade is seen with Special alone.
    ScreenPart special("Special"), type("Type");
    special.Fill().Add(
        Image("Grade").At({0, 1}, {16, -16}, {84, 84}).With("UIElementBlockGradeBadge", R"({"_imageAsync":"@"})"));
    type.Fill()
        .Add(ScreenPart("Normal"))
        .Add(std::move(special))
        .Add(ScreenPart("Unused"))
        .Add(ScreenPart("Mannequin"));
    return std::move(
        MakeStates(type, fmt::format("{}/Window/Type", path), {"Normal", "Special", "Unused", "Mannequin"}));
}

// The height is what BlockDetail has left over. The signs and the button come after the preview
// and so are drawn over it; the presenter gets each of them by its name here.
ScreenPart Window(std::string_view path, float height) {
    return ScreenPart("Window")
        .At({0.5f, 1}, {}, {detailWidth, height})
        .With("UIImage", Plate(white, 28, unseen))
        .With("GradientEffect", R"({"FirstColor":"#FFD79AFF","SecondColor":"#FFF0DCFF"})")
        .Add(ScreenPart("Preview")
                 .Fill({16, 16})
                 .With("RawImage", "{}")
                 .With("PreviewSelfRotateBehaviour", "{}")
                 .With("PreviewSineWaveBehaviour", "{}")
                 .With("BlockPreviewImage", R"({"_enableZoom":true})"))
        .Add(Type(path))
        .Add(RoundSign("Sound", "Sound", blue, {0, 0}, {16, 16}, 60))
        .Add(RoundSign("Member", "Member", orange, {1, 1}, {-16, -16}, 60))
        .Add(RoundSign("Lock", "Lock", calm, {0.5f, 0}, {0, 16}, 72))
        .Add(DayNightButton(path));
}

// What a block lacks takes no room.
ScreenPart Words(float position) {
    ScreenPart kind("Kind");
    // The type takes 132 and the code starts at 140, which leaves 8 between them and 424 for the
    // code up to the right edge.
    kind.At({0, 1}, {}, {detailWidth, 38})
        .Add(ScreenPart("Type").At({0, 0.5f}, {}, {132, 38}).With("UIText", FittingWords(muted, 26, "MiddleLeft")))
        .Add(ScreenPart("Code")
                 .At({0, 0.5f}, {140, 0}, {detailWidth - 140, 38})
                 .With("UIText", FittingWords(muted, 28, "MiddleLeft")));
    // Name, Kind and Description are 62, 38 and 84 high, and with two spacings of 6 they come to
    // 196 of the 206. The layout stacks them but leaves their sizes alone, so a higher line needs
    // more wordsHeight. The description alone wraps, and shrinks from 30 to 20 at the least to
    // fit.
    return ScreenPart("Words")
        .At({0.5f, 1}, {0, -position}, {detailWidth, wordsHeight})
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"UpperLeft","Spacing":6,"ControlWidth":false,"ControlHeight":false})")
        .Add(ScreenPart("Name").At({0, 1}, {}, {detailWidth, 62}).With("UIText", FittingWords(text, 46, "MiddleLeft")))
        .Add(std::move(kind))
        .Add(ScreenPart("Description")
                 .At({0, 1}, {}, {detailWidth, 84})
                 .With("UIText", fmt::format(
                                     R"({{"Color":"{}","RaycastTarget":false,"Style":{{"Alignment":"MiddleLeft",
"BestFit":true,"BestFitMinSize":20,"BestFitMaxSize":30,"Horizontal":"Wrap"}}}})",
                                     calm)));
}

// Fills its parent, so notes under one parent lie on top of each other and only one is meant to be
// seen at a time.
ScreenPart Note(std::string_view name, std::string_view sign, std::string_view color) {
    return ScreenPart(std::string(name))
        .Fill()
        .With("UIImage", Plate(inner, 26, unseen))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {24, 0}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), color)));
}

// The words start at 88, past the sign, and end 24 before the right edge when room is 0: 564 - 112
// = 452 wide. A larger room keeps that much free at the right.
ScreenPart NoteWords(float room) {
    return ScreenPart("Text")
        .At({0, 0.5f}, {88, 0}, {detailWidth - 112 - room, 60})
        .With("UIText", FittingWords(text, 32, "MiddleLeft"));
}

ScreenPart Notes(std::string_view path) {
    // The state machine only tells Locked from Unlocked. Within Unlocked, Owned and Complete share
    // one place, and the presenter holds the root of each in a field of its own.
    ScreenPart owned = Note("Owned", "Block", orange), unlocked("Unlocked");
    owned.Add(Says("Label", "BlockDetail.YouHave", {text, 32, "MiddleLeft"}).At({0, 0.5f}, {88, 0}, {290, 60}))
        .Add(ScreenPart("Amount")
                 .At({1, 0.5f}, {-28, 0}, {150, 60})
                 .With("UIText", FittingWords(text, 40, "MiddleRight")));
    unlocked.Fill().Add(std::move(owned)).Add(Note("Complete", "Check", green).Add(NoteWords(0)));
    ScreenPart notes("Notes");
    notes.At({0.5f, 1}, {}, {detailWidth, noteHeight})
        .Add(Note("Locked", "Lock", calm).Add(NoteWords(0)))
        .Add(std::move(unlocked));
    return std::move(MakeStates(notes, fmt::format("{}/Acquire/Notes", path), {"Locked", "Unlocked"}));
}

ScreenPart GoToButton(std::string_view path, std::string_view name, std::string_view sign) {
    // The name also makes the Id, so Other becomes BlockAcquireOther. The group has the button
    // itself as its one member, which is what the two button group fields of the presenter point
    // to.
    ScreenPart button{std::string(name)};
    button.At({0.5f, 0}, {}, {detailWidth, buttonHeight})
        .With("UIImage", Plate(orange, 34, shadow))
        .With("SceneObjectGroup", R"({"_members":["@"]})")
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"BlockAcquire{}"}})", name))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {40, 0}, {52, 52})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), white)))
        .Add(Says("Label", "BlockDetail.GetMore", {white, 40}).Fill({200, 16}));
    return std::move(CallsOnClick(button, fmt::format("{}:UIBlockDetailPresenter", path), "HandleOnGoToAcquire"));
}

// The notes hold to the top and the buttons to the bottom, so the height of 84 + 18 + 112 = 214
// leaves just the gap between them. Both buttons lie in the same place. Other alone has an image
// group, over its sign, for which the presenter is given the shop and the dice glyphs.
ScreenPart Acquire(std::string_view path) {
    return ScreenPart("Acquire")
        .At({0.5f, 0}, {}, {detailWidth, noteHeight + gap + buttonHeight})
        .Add(Notes(path))
        .Add(GoToButton(path, "Other", "Shop").With("UIElementSameImageGroup", R"({"_images":["@/Sign"]})"))
        .Add(GoToButton(path, "Building", "Home"));
}

}

ScreenPart BlockDetail(std::string_view path, float height) {
    // A height of 928 gives a window of 472. The words then start at 490 and end at 696, and after
    // a gap of 18 the 214 of Acquire reach the bottom exactly. Below 456 nothing would be left for
    // the window.
    const float window = height - wordsHeight - noteHeight - buttonHeight - gap * 3;
    // The last piece of the path is the name: Card/Detail gives Detail. Without a slash rfind
    // returns npos, and adding 1 wraps to 0, so the whole path is the name.
    const std::string name(path.substr(path.rfind('/') + 1));
    return ScreenPart(name)
        .At({0.5f, 1}, {}, {detailWidth, height})
        .With("UIBlockDetailPresenter", R"({"_targets":["@/Window/Preview"],"_blockTypeFSMController":"@/Window/Type",
"_unlockedFSMController":"@/Acquire/Notes","_dayNightFSMController":"@/Window/DayNight","_blockNameText":"@/Words/Name",
"_blockCodeText":"@/Words/Kind/Code","_blockType":"@/Words/Kind/Type","_unlockAcquireGuideText":"@/Acquire/Notes/Locked/Text",
"_hasAmountText":"@/Acquire/Notes/Unlocked/Owned/Amount","_completeText":"@/Acquire/Notes/Unlocked/Complete/Text",
"_descriptionText":"@/Words/Description","_gradeBadge":"@/Window/Type/Special/Grade","_soundIcon":"@/Window/Sound",
"_dayNightButtonRoot":"@/Window/DayNight","_membershipIcon":"@/Window/Member","_lockCoverGo":"@/Window/Lock",
"_goUnlockCompleteNotiRoot":"@/Acquire/Notes/Unlocked/Complete","_goOwnedAmountNotiRoot":"@/Acquire/Notes/Unlocked/Owned",
"_lockAcquireRoot":"@/Acquire","_blockPreviewImage":"@/Window/Preview","_bgImage":"@/Window","_bgGradient":"@/Window",
"_gotoAcquireOtherButtonGroup":"@/Acquire/Other","_gotoAcquireBuildingButtonGroup":"@/Acquire/Building",
"_gotoImageGroup":"@/Acquire/Other","_gotoCashShopImage":"Glyph_Shop","_gotoSpecialBlockGachaShopImage":"Glyph_Dice",
"_dayNightCurveProvider":"DayNightCurveProvider"})")
        .Add(Window(path, window))
        .Add(Words(window + gap))
        .Add(Acquire(path));
}

ScreenPart SignedPlate(std::string_view name, std::string_view sign, std::string_view key, float width,
                       std::string_view color, std::string_view ink) {
    // The width does not size the plate, which the caller has to place; it only fits the words.
    // For 380 they run from 84 to 354, which leaves 26 at the right, as much as before the sign.
    return ScreenPart(std::string(name))
        .With("UIImage", Plate(color, 40, shadow))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {26, 0}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), orange)))
        .Add(Says("Label", key, {ink, 32, "MiddleLeft"}).At({0, 0.5f}, {84, 0}, {width - 110, 52}));
}

ScreenPart PageButton(std::string_view name, float end, std::string_view target, std::string_view operation) {
    ScreenPart button{std::string(name)};
    // The offset pushes the button 12 outward: -12 at the left end, 12 at the right. A caller can
    // place it anew with At, as the popups of the sets do.
    button.At({end, 0.5f}, {(end - 0.5f) * 24, 0}, {104, 104})
        .With("UIImage", Plate(card, 52, shadow))
        .Add(Glyph(end > 0 ? "Next" : "Previous", blue, 40));
    return std::move(CallsOnClick(button, target, operation));
}

}
