/*
 * Builds the row of staff slots as a tree of screen parts, with their components described in
 * JSON. Slots gives each cell a name and a full path; SlotCell lays a closed look, an open look
 * and a working Pipo in one place, and MakeStates joins them as states of the cell. Clicks on the
 * free looks go to the cell's presenter, those on the working Pipo and its talent to presenters of
 * their own. Fields find parts by full path or by "@", the part that holds the component, so
 * renaming a part means changing those strings too.
 */
#include "Content/Art/Screens/ShopStaff.h"

#include <fmt/format.h>

#include "Content/Art/Screens/PipoParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

namespace Nimb::Content::ShopStaff {

namespace {

constexpr std::string_view dimmed = "#A9B7C2FF", sky = "#9FD4F2FF", meadow = "#E3F5DCFF";
// Shared by the free looks, the working look and the frames, so that their corners run parallel.
constexpr float radius = 28;

// The comma joins two runs of JSON fields, so more must hold at least one field.
std::string Still(std::string_view more) { return fmt::format("{},{}", unseen, more); }

ScreenPart RedDot(Vector2 place) {
    return ScreenPart("New")
        .At({0, 1}, place, {30, 30})
        .Hidden()
        .With("UIImage", Plate(red, 15, Still(Border(white, 4))));
}

// The trade is written over both.
ScreenPart FreeSlot(const char* name, std::string_view sign, std::string_view words, std::string_view color,
                    const std::string& plate) {
    // Sign and words are only the ends of names: "Sleep" becomes Glyph_Sleep and "NobodyFree"
    // becomes BuildingDetail.NobodyFree.
    return ScreenPart(name)
        .Fill()
        .With("UIImage", plate)
        .Add(ScreenPart("Sign")
                 .At({0.5f, 1}, {0, -84}, {84, 84})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), color)))
        .Add(Says("Words", fmt::format("BuildingDetail.{}", words), {color, 26}).At({0.5f, 0}, {0, 56}, {170, 38}));
}

ScreenPart Trade() {
    return ScreenPart("Trade")
        .At({0.5f, 1}, {0, -28}, {48, 48})
        .With("UIImage", Plate(white, 24, unseen))
        .With("UIPerkCategoryIcon", R"({"_backgroundImage":"@","_iconImage":"@/Sign"})")
        .Add(ScreenPart("Sign").Fill({20, 20}).With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"));
}

ScreenPart Talent(std::string_view path) {
    ScreenPart talent("Talent");
    // Path is that of the Work part around the talent, as the timer's call needs the full way to
    // Wait. The timer sets the fill of Wait's progress bar, which in turn fills Veil. Fill({10,
    // 10}) leaves 68 - 10 = 58, so Veil's corner of 29 makes it round.
    talent.At({1, 1}, {6, 10}, {68, 68})
        .With("UIImage", Plate(white, 34, shadow))
        .With("Animator", R"({"Controller":"ShopTalentMoves"})")
        .With("UIPerkTalentIcon", R"({"_iconImage":"@/Icon","_hideOnEmptyTalent":true})")
        .Add(ScreenPart("Icon")
                 .Fill({10, 10})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"))
        .Add(ScreenPart("Wait")
                 .Fill({10, 10})
                 .Hidden()
                 .With("UIElementProgressBar", R"({"_bar":"@/Veil"})")
                 .With("UIElementTimerFill",
                       fmt::format(R"({{"_inverse":true,"_progressChangeEvent":{{"calls":[{}]}}}})",
                                   Call(fmt::format("{}/Talent/Wait:UIElementProgressBar", path), "SetFillAmount")))
                 .Add(ScreenPart("Veil").Fill().With(
                     "SlicedFilledImage",
                     R"({"Color":"#15242FB0","CornerRadius":29,"Direction":"BottomToTop","RaycastTarget":false})")));
    return CallsOnClick(talent, "@:UIPerkTalentIcon", "HandleOnClick");
}

// The portrait fills what the points leave free.
ScreenPart Work(std::string_view path) {
    ScreenPart points("Points");
    points.At({0.5f, 0}, {0, 4}, {140, 70})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":8})")
        .Add(ScreenPart("Star")
                 .With("UIImage", Picture("Glyph_Rating", orange))
                 .With("LayoutElement", R"({"PreferredWidth":34,"PreferredHeight":34})"))
        .Add(ScreenPart("Text").With("UIText", Words("", text, 32, "MiddleCenter")));
    ScreenPart face("Face");
    // The face is 78 lower than the cell and moved up by half of that, 39, which frees the strip
    // at the bottom. The mask cuts off the 14 by which the portrait hangs below it.
    face.Fill({0, 78}, {0, 39})
        .With("RectangleMask", "{}")
        .Add(ScreenPart("Portrait")
                 .At({0.5f, 0}, {0, -14}, {226, 226})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIElementRawImageAsync", R"({"_image":"@"})"));
    ScreenPart work("Work");
    // Ground and Edge count on the staff row's height of 312. Ground is 312 - 234 = 78 high and
    // fills the strip under the face. Edge is 312 - 272 = 40 high, starts at the same upper line
    // and has square corners, so it covers Ground's rounded upper corners and leaves the lower
    // ones. Another height needs new numbers in both.
    work.Fill()
        .With("UIImage", Plate(white, radius))
        .With("GradientEffect", fmt::format(R"({{"FirstColor":"{}","SecondColor":"{}"}})", sky, meadow))
        .With("PipelineDefComponent", R"({"_pipelineDefs":[{"Plug":{"type":"PipoPortraitPlugDef"},"Processors":[],
"Action":{"type":"SetRawImageAsyncActionDef","ImageAsync":"@/Face/Portrait"}}]})")
        .Add(std::move(face))
        .Add(ScreenPart("Ground").Fill({0, 234}, {0, -117}).With("UIImage", Plate(white, radius, unseen)))
        .Add(ScreenPart("Edge").Fill({0, 272}, {0, -98}).With("UIImage", Plate(white, 0, unseen)))
        .Add(std::move(points))
        .Add(PipoParts::LevelDots({0, 0}, {12, 86}))
        .Add(Talent(path));
    work.With("UIPipoCellPresenter",
              fmt::format(R"({{"_pipelineDefComponent":"@","_levelIconsRoot":"@/Levels","_levelIcons":{}}})",
                          PipoParts::LevelDotsOf("@/Levels")));
    return CallsOnClick(work, "@:UIPipoCellPresenter", "HandleOnClick");
}

// Seen around what lies over it.
ScreenPart Frame(const char* name, std::string_view color, float width) {
    // A negative fill grows the part: a width of 8 adds 16 to each dimension, thus 8 on every
    // side.
    return ScreenPart(name).Fill({-width * 2, -width * 2}).With("UIImage", Plate(color, radius + width, unseen));
}

ScreenPart SlotCell(std::string_view name, std::string_view path) {
    const std::string work = fmt::format("{}/Work", path);
    ScreenPart closed = FreeSlot("Closed", "Sleep", "NobodyFree", dimmed, Plate(inner, radius));
    ScreenPart open = FreeSlot("Open", "Hire", "AddPipo", blue, Plate("#E9F2FAFF", radius, Border(blue, 4)));
    // Spelled out in full, because "@" in a free look would mean that look and not the cell.
    const auto hires = fmt::format("{}:UIShopStaffPipoCellPresenter", path);
    CallsOnClick(closed, hires, "HandleOnClickCell");
    CallsOnClick(open, hires, "HandleOnClickCell");
    ScreenPart cell{std::string(name)};
    // What is added later lies on top. Work therefore covers the trade and its name, while the red
    // dot stays above Work. The names of the children must fit the "@/" paths of the presenter.
    cell.With("LayoutElement", R"({"PreferredWidth":190})")
        .With("Animator", R"({"Controller":"ShopStaffMoves"})")
        .With("UIShopStaffPipoAnimationPlayBehaviour", R"({"_cellAnimator":"@","_talentIconAnimator":"@/Work/Talent"})")
        .With("UIShopStaffPipoCellPresenter",
              R"({"_simpleFSMController":"@","_pipoCellPresenter":"@/Work","_talentIcon":"@/Work/Talent",
"_talentTimerFill":"@/Work/Talent/Wait","_perkCategoryIcon":"@/Trade","_masteryPointText":"@/Work/Points/Text",
"_categoryNameText":"@/TradeName","_newDot":"@/New","_selectFrame":"@/Selected","_animationPlayBehaviour":"@"})")
        .Add(Frame("Rim", "#DDE5EAFF", 3))
        .Add(Frame("Selected", blue, 8).Hidden())
        .Add(std::move(closed))
        .Add(std::move(open))
        .Add(Trade())
        .Add(ScreenPart("TradeName")
                 .At({0.5f, 0}, {0, 22}, {170, 32})
                 .With("UIText", FittingWords(muted, 24, "MiddleCenter")))
        .Add(Work(work))
        .Add(RedDot({-6, 6}));
    return std::move(MakeStates(cell, path, {"Closed", "Open", "Work"}));
}

}

ScreenPart Slots(std::string_view path) {
    constexpr int count = 4;
    ScreenPart slots("Slots");
    std::string cells;
    for (int i = 0; i < count; ++i) {
        const std::string name = fmt::format("Slot{}", i);
        slots.Add(SlotCell(name, fmt::format("{}/{}", path, name)));
        // The comma comes before every name but the first, giving "@/Slot0","@/Slot1" and so on,
        // since JSON takes none at the end.
        cells += fmt::format(R"({}"@/{}")", i > 0 ? "," : "", name);
    }
    return slots.Fill()
        .With("HorizontalLayoutGroup", R"({"Spacing":16,"ExpandWidth":true,"ExpandHeight":true})")
        .With("UIShopStaffPipoListPresenter", fmt::format(R"({{"_cells":[{}]}})", cells));
}

}
