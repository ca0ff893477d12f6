/*
 * Builds the rows of cards from which the player picks a building or a blueprint. List wraps a
 * scrolling list and its presenter; Cells gives that list three hidden templates: an entry, a sign
 * of loading and a suggestion. Pipelines feed the unlock state and the counts into an entry, whose
 * controllers then change its colors, while the presenter gets the remaining parts by path.
 * BlueprintRow adds the room that is left and the choice of an order to the same list. Names of
 * parts are used again in paths, so both have to change together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/BuildingRequirement.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/ScreenKit.h"

// Buildings side by side.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

using namespace BuildingCatalogParts;

// Around the card there is room for the frame of the chosen one.
constexpr Vector2 cellSize{262, rowHeight}, cardSize{250, 240};

// The cell is larger than the card by 12 across and 16 in height, which leaves a rim of 6 and 8 to
// be seen. The rounding of 34 is that of the card, 28, and the 6 of the rim. The presenters get
// this part as _selectedGo.
ScreenPart Frame() {
    return ScreenPart("Selected").At({0.5f, 0.5f}, {}, cellSize).Hidden().With("UIImage", Plate(blue, 34, unseen));
}

// As long as a building is locked.
std::string Paled(std::string_view usual, std::string_view pale) {
    // The other three states keep the usual color, among them LockedByPerkPipoCompleted: such a
    // building looks like one that can be built, although it still has to be unlocked.
    return unlockStates.Colors(
        usual, {{"Locked", pale}, {"LockedByLevel", pale}, {"LockedByPerkPipo", pale}, {"LockedByCreatorGrade", pale}});
}

// The sky over each kind of buildings is another one.
ScreenPart Window() {
    // The first kind has no entry of its own below and takes the usual look, which is why the
    // starting colors of GradientEffect are those of Attraction. Another kind needs its name here
    // and, if it should look different, a sky.
    constexpr States kinds{"Attraction", "Residence", "Shop", "Special"};
    const auto sky = [](std::string_view upper, std::string_view lower) {
        return fmt::format(R"("Color1":"{}","Color2":"{}")", upper, lower);
    };
    return ScreenPart("Window")
        .At({0.5f, 1}, {0, -12}, {226, 166})
        .With("UIImage", Plate(white, 18, unseen))
        .With("GradientEffect", R"({"FirstColor":"#BFE2F7FF","SecondColor":"#DDF0E0FF"})")
        .With("SimpleFSMGradientColor",
              kinds.Looks(sky("#BFE2F7FF", "#DDF0E0FF"), {{"Residence", sky("#CDE9F5FF", "#E5F5D6FF")},
                                                          {"Shop", sky("#FBE5C4FF", "#FFF4E0FF")},
                                                          {"Special", sky("#D9D5F5FF", "#EFEDFBFF")}}))
        .With("SimpleFSMController", kinds.Switch({"@:SimpleFSMGradientColor"}))
        .Add(ScreenPart("Building")
                 .Fill()
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("SimpleFSMGraphicColor", Paled(white, "#FFFFFF70"))
                 .With("BuildingPreviewImage", R"({"_option":{"IsSnapshot":true}})"));
}

// How many there are, and how many there may be. Nothing while there are none, or as many as the player likes.
ScreenPart Count() {
    // Two of the states have no pill. In None and SomeWithoutLimit both pills are therefore
    // switched off, and the place stays empty.
    constexpr States counts{"None", "Some", "Limit", "SomeWithoutLimit"};
    // The state also names the part, and the paths in the Switch and in Pipelines are built on
    // that name. A rounding of 19 is half the height of 38, so the ends are half circles.
    const auto pill = [&](std::string_view state, std::string_view color) {
        return counts.Show(ScreenPart(std::string(state))
                               .Fill()
                               .With("UIImage", Plate(color, 19, unseen))
                               .Add(ScreenPart("Text").Fill().With("UIText", Words("", white, 23, "MiddleCenter"))),
                           {state});
    };
    return ScreenPart("Count")
        .At({0, 1}, {20, -20}, {72, 38})
        .With("SimpleFSMController", counts.Switch({"@/Some:SimpleFSMSetActive", "@/Limit:SimpleFSMSetActive"}))
        .Add(pill("Some", "#1F3140B0"))
        .Add(pill("Limit", locked));
}

// Blueprints show how well they sell, or who has made them.
ScreenPart Maker() {
    // The order is that of Makers in the detail panel: nothing, stars, sign. The third state is
    // called Game here, while its part is called Sign.
    constexpr States makers{"None", "Stars", "Game"};
    ScreenPart stars = BlueprintGrade("Stars", 24), sign("Sign");
    stars.At({0, 1}, {22, -20}, {120, 24});
    // Two controllers touch this part: its own holds the four states of the icon, and that of
    // Maker shows or hides the whole sign.
    sign.At({0, 1}, {20, -18}, {40, 40})
        .With("UIImage", Picture("Glyph_Member", blue))
        .With("SimpleFSMController", R"({"_transitions":[{"State":0},{"State":1},{"State":2},{"State":3}]})")
        .With("UIElementHjwIcon", R"({"_simpleFSMController":"@"})");
    return ScreenPart("Maker")
        .Fill()
        .With("SimpleFSMController", makers.Switch({"@/Stars:SimpleFSMSetActive", "@/Sign:SimpleFSMSetActive"}))
        .Add(makers.Show(std::move(stars), {"Stars"}))
        .Add(makers.Show(std::move(sign), {"Game"}));
}

ScreenPart Card() { return ScreenPart("Card").At({0.5f, 0.5f}, {}, cardSize).With("UIImage", Plate(card, 28, shadow)); }

// The button sits on the cell, which has no picture of its own, so its target graphic is the child
// named Card. Any cell given to this needs such a child and has to carry the component that is
// called.
ScreenPart ChoosesOnClick(ScreenPart cell, std::string_view component, std::string_view operation) {
    return cell.With("Button", fmt::format(R"({{"TargetGraphic":"@/Card","OnClick":{{"calls":[{}]}}}})",
                                           Call(fmt::format("@:{}", component), operation)));
}

ScreenPart Pipelines() {
    // This text is not used as a format by fmt, so its braces are single and reach the processor
    // as they are. A count of 3 with a limit of 5 becomes "3/5".
    constexpr std::string_view ratio = R"({"type":"VectorToStringFormatProcessorDef","Format":"{0}/{1}"})";
    const auto show = [](const char* pill) {
        return fmt::format(R"({{"type":"SetTextActionDef","Text":"@/Card/Count/{}/Text"}})", pill);
    };
    // The unlock state arrives at the controller of this part, which passes it to the colors of
    // the picture and of the name. The ratio is written into both pills, since either may be the
    // one that is shown.
    return ScreenPart("Entry")
        .At({0, 0.5f}, {}, cellSize)
        .Hidden()
        .With("PipelineDefComponent", Pipes({Pipe("BuildingUnlockStatePlugDef", "",
                                                  R"({"type":"SetSimpleFSMStateActionDef","FsmControllers":["@"]})"),
                                             Pipe("BuildingCountLimitRatioPlugDef", ratio, show("Some")),
                                             Pipe("BuildingCountLimitRatioPlugDef", ratio, show("Limit"))}))
        .With("SimpleFSMController", unlockStates.Switch({"@/Card/Window/Building:SimpleFSMGraphicColor",
                                                          "@/Card/Name:SimpleFSMGraphicColor"}));
}

ScreenPart Entry() {
    // From here on the local card hides the color of the same name, which Card has already used.
    ScreenPart card = Card(), entry = Pipelines();
    // Requirement and Complete lie on the same spot and both start hidden; the presenter gets each
    // under its own field.
    card.Add(Window())
        .Add(Maker())
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {0, 12}, {226, 44})
                 .With("UIText", FittingWords(text, 28, "MiddleCenter"))
                 .With("SimpleFSMGraphicColor", Paled(text, muted)))
        .Add(Count())
        .Add(Requirement("Requirement", "#1F3140E0"))
        .Add(Requirement("Complete", green))
        .Add(NewMark("New"));
    // The frame is added before the card, so that the card covers its middle and leaves the rim.
    // The other way round, the blue plate would lie over the card.
    entry
        .With("UIBuildingCatalogThumbnailPresenter",
              R"({"_buildingTitle":"@/Card/Name","_countFSMController":"@/Card/Count",
"_buildingPreviewImage":"@/Card/Window/Building","_requirementPresenter":"@/Card/Requirement",
"_requirementPresenterLockComplete":"@/Card/Complete","_newDot":"@/Card/New","_selectedGo":"@/Selected",
"_blueprintGrade":"@/Card/Maker/Stars","_catalogTypeFSMController":"@/Card/Window","_useGradeFSMController":"@/Card/Maker",
"_hjwIcon":"@/Card/Maker/Sign"})")
        .Add(Frame())
        .Add(std::move(card));
    return ChoosesOnClick(std::move(entry), "UIBuildingCatalogThumbnailPresenter", "OnClick");
}

// Turns until the next blueprints are there.
ScreenPart Loading() {
    ScreenPart wheel("Wheel");
    // A negative angle around z turns clockwise, as the sign points, and the linear ease keeps the
    // speed even instead of slowing down at the end of each loop.
    wheel.At({0.5f, 0.5f}, {}, {84, 84})
        .With("UIImage", Picture("Glyph_TurnRight", calm))
        .With(
            "TweenAnimation",
            R"({"Kind":"LocalRotate","Vector":[0,0,-180],"IsRelative":true,"Duration":0.8,"Ease":"Linear","Loops":-1})");
    return ScreenPart("Loading").At({0, 0.5f}, {}, cellSize).Hidden().Add(std::move(wheel));
}

// Has no pipelines, since there is no building behind it: its sign and words are fixed, and its
// presenter gets nothing but the frame. The size is that of an entry, so the row stays even.
ScreenPart Suggestion() {
    ScreenPart card = Card(), suggestion("Suggestion");
    card.Add(ScreenPart("Sign").At({0.5f, 1}, {0, -56}, {76, 76}).With("UIImage", Picture("Glyph_Edit", blue)))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {0, 26}, {220, 44})
                 .With("UIText", FittingWords(blue, 28, "MiddleCenter"))
                 .With("LocalizedText", Said("Suggestion")));
    suggestion.At({0, 0.5f}, {}, cellSize)
        .Hidden()
        .With("UIBuildingCatalogSuggestionThumbnailPresenter", R"({"_selectedGo":"@/Selected"})")
        .Add(Frame())
        .Add(std::move(card));
    return ChoosesOnClick(std::move(suggestion), "UIBuildingCatalogSuggestionThumbnailPresenter", "HandleOnClick");
}

// As wide as the screen, so that wider ones show more cards.
ScreenPart Cells() {
    // The extra 24 over the 256 of a cell leaves 12 above and below it.
    constexpr float height = rowHeight + 24;
    ScreenPart content("Content");
    content.At({0, 0.5f}, {}, {10, height}).Add(Entry()).Add(Loading()).Add(Suggestion());
    // The templates are found by name below View/Content, so the names of the three parts and
    // these paths belong together. On either side the row keeps edge - 6 instead of edge, because
    // a cell is 6 wider than its card there; thus the margin is measured to the card. Half the
    // height as offset sets the row on the lower edge.
    return ScrollView("Row", "ListView", R"({"ItemTemplates":[{"Original":"@/View/Content/Entry","Padding":8},
{"Original":"@/View/Content/Loading","Padding":8},{"Original":"@/View/Content/Suggestion","Padding":8}]})",
                      std::move(content), ScrollWay::Across)
        .Share({0, 0}, {1, 0}, {-2 * (edge - 6), height}, {0, height / 2});
}

// Further fields are put right after the first one, so they have to begin with a comma; without
// any, the JSON closes at once. The name also makes the Id, such as "CatalogBuildings", so two
// lists on one panel need different names.
ScreenPart List(const char* name, std::string_view fields = {}) {
    constexpr std::string_view list = "UIBuildingCatalogThumbnailListPresenter";
    return ScreenPart(name)
        .Fill()
        .With(list, fmt::format(R"({{"_loopView":"@/Row"{}}})", fields))
        .With("SceneObjectResolverRegisterBehaviour",
              fmt::format(R"({{"Id":"Catalog{}","_resolverComponent":"@:{}"}})", name, list))
        .Add(Cells());
}

constexpr float orderHeight = 72, orderWidth = 240;

// Places count from 0 downwards: place 0 lies at -8, place 1 at -80 and place 4 at -296. The key
// is both the name of the part and that of its words.
ScreenPart Order(const char* key, int place) {
    return ScreenPart(key)
        .At({0.5f, 1}, {0, -8 - static_cast<float>(place) * orderHeight}, {orderWidth - 16, orderHeight})
        .With("UIImage", Plate("#FFFFFF01", 24))
        .Add(ScreenPart("Text")
                 .Fill({36, 16})
                 .With("UIText", FittingWords(text, 28, "MiddleLeft"))
                 .With("LocalizedText", Said(key)));
}

// The entries stand for the orders, but for the first one, which is no choice at all.
ScreenPart Orders() {
    // Newest gets neither a toggle nor a dropdown item. Its click takes the choice back, through a
    // full path that holds only in the row named Blueprints with a child named Sort.
    ScreenPart newest = Order("SortNewest", 0), orders("Orders");
    CallsOnClick(newest, "Content/Blueprints/Sort:UIDropdown", "OnClickDeselect");
    // Five orders of 72 and 8 at either end make a height of 376. The offset of -388 is 12 more
    // than that, which leaves a gap between the field and the list that hangs below it.
    orders.At({0.5f, 0}, {0, -5 * orderHeight - 28}, {orderWidth, 5 * orderHeight + 16})
        .With("UIImage", Plate(card, 32, shadow))
        .With("ToggleGroup", "{}")
        .Add(std::move(newest));
    // Data counts from 0 among the real choices, while the place is one further because Newest has
    // the first: SortByGrade has data 0 at place 1, SortByLikes data 3 at place 4. A fifth key
    // would need the height above to grow as well.
    int data = 0;
    for (const char* key : {"SortByGrade", "SortByName", "SortBySize", "SortByLikes"}) {
        orders.Add(Order(key, data + 1)
                       .With("Toggle", R"({"TargetGraphic":"@"})")
                       .With("UIDropdownItem", fmt::format(R"({{"Text":"@/Text","Data":{}}})", data)));
        ++data;
    }
    return orders;
}

// The words start empty, as the dropdown is given the Text of both captions made here.
ScreenPart Caption(const char* name, std::string_view sign) {
    return ScreenPart(name)
        .Fill()
        .Add(ScreenPart("Text").At({0, 0.5f}, {32, 0}, {130, 44}).With("UIText", FittingWords(calm, 28, "MiddleLeft")))
        .Add(ScreenPart("Sign")
                 .At({1, 0.5f}, {-22, 0}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), calm)));
}

ScreenPart Sort() {
    // Newest is laid out like a Caption but has words of its own, because it stands for no choice
    // and there is no entry to take them from.
    ScreenPart sort("Sort"), newest("Newest");
    newest.Fill()
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {32, 0}, {130, 44})
                 .With("UIText", FittingWords(calm, 28, "MiddleLeft"))
                 .With("LocalizedText", Said("SortNewest")))
        .Add(ScreenPart("Sign").At({1, 0.5f}, {-22, 0}, {44, 44}).With("UIImage", Picture("Glyph_Down", calm)));
    // The dropdown gets three captions that fill the same field: one without a choice, one with it
    // and one for the opened list. The list is 240 wide and the field 212, so it stands out by 14
    // on either side.
    sort.At({0, 1}, {556, -44}, {212, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .With("UIDropdown",
              R"({"_captionDefault":"@/Newest","_captionTextDefault":"@/Newest/Text","_captionNormal":"@/Chosen",
"_captionTextNormal":"@/Chosen/Text","_captionPress":"@/Open","_captionTextPress":"@/Open/Text","_dropdownList":"@/Orders"})")
        .With("UIBuildingThumbnailSortRule", R"({"_dropdown":"@"})")
        .Add(std::move(newest))
        .Add(Caption("Chosen", "Down"))
        .Add(Caption("Open", "Up"))
        .Add(Orders());
    return std::move(CallsOnClick(sort, "@:UIDropdown", "OnClickCaption"));
}

// How many blueprints there are, and how many the player can keep.
ScreenPart Room() {
    // Current and Most start empty and are filled by the list's presenter, which BlueprintRow
    // gives their paths. The stroke between them stays, and the alignment to the right keeps the
    // end of the line in place as the numbers grow.
    const auto number = [](const char* name, std::string_view words) {
        return ScreenPart(name).With("UIText", Words(words, muted, 24, "MiddleRight"));
    };
    return ScreenPart("Room")
        .At({0, 1}, {412, -44}, {104, barHeight})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleRight","Spacing":2})")
        .Add(number("Current", ""))
        .Add(number("Of", "/"))
        .Add(number("Most", ""));
}

}

// Makes one pill for several kinds of requirement: lock, level, grade, icon and amount stand in a
// row, in the order in which they are added. The presenter gets all of them but the lock, which is
// not its concern and stays whatever is required.
ScreenPart BuildingCatalogParts::Requirement(const char* name, std::string_view color) {
    ScreenPart level("Level");
    level.With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":7})")
        .With("UIElementRequireHomeLevel", R"({"_levelText":"@/Number"})")
        .Add(ScreenPart("Label")
                 .With("UIText", Words("", white, 23, "MiddleCenter"))
                 .With("LocalizedText", Said("HomeLevel")))
        .Add(ScreenPart("Number").With("UIText", Words("", white, 23, "MiddleCenter")));
    // The layout group places the children, so the size of 30 has to come from a layout element.
    // The fields are those of the whole image: Grade passes no picture, as its own presenter is
    // given the image.
    const auto icon = [](const char* part, std::string_view fields) {
        return std::move(ScreenPart(part)
                             .With("UIImage", fields)
                             .With("LayoutElement", R"({"PreferredWidth":30,"PreferredHeight":30})"));
    };
    return ScreenPart(name)
        .At({0.5f, 0}, {0, 62}, {222, 46})
        .Hidden()
        .With("UIImage", Plate(color, 23, unseen))
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":9})")
        .With(
            "UIElementBuildRequirementPresenter",
            R"({"_iconImage":"@/Icon","_amountText":"@/Amount","_levelPresenter":"@/Level","_creatorGradeIconPresenter":"@/Grade",
"_happinessPointIcon":"Icon_Misc_HappinessPoint","_perkPipoIcon":"Glyph_Pipo","_notEnoughColor":"#FFB3ACFF"})")
        .Add(icon("Lock", Picture("Glyph_Lock", white)))
        .Add(std::move(level))
        .Add(
            icon("Grade", R"({"PreserveAspect":true,"RaycastTarget":false})")
                .With(
                    "UICreatorGradeIconPresenter",
                    R"({"_gradeIconImage":"@","_tooltipPosition":"@","_creatorGradeIconCatalog":"CreatorGradeIconCatalog"})"))
        .Add(icon("Icon", Picture("Glyph_Pipo", white)))
        .Add(ScreenPart("Amount").With("UIText", Words("", white, 25, "MiddleCenter")));
}

// Without further fields the presenter gets no sort rule and no numbers, so this row needs neither
// Sort nor Room.
ScreenPart BuildingCatalogParts::BuildingRow(const char* name) { return List(name); }

// The name is fixed here, unlike that of the other row, because the first order calls the dropdown
// by a path through Blueprints. Sort comes last, so that its opened list lies over the cards.
ScreenPart BuildingCatalogParts::BlueprintRow() {
    return List("Blueprints", R"(,"_sortRule":"@/Sort","_currentCount":"@/Room/Current","_maxCount":"@/Room/Most")")
        .Add(Room())
        .Add(Sort());
}

}
