/*
 * Builds two screens about one list of blueprints: the panel with the list and its head, and a
 * popup that gives the same facts more room. Both carry a UIHeadAdditionalInfoPresenter, and
 * Fields writes its paths for either of them. So the head in the panel and the card in the popup
 * need parts with the same names, such as Title, Count, Window/Image and Creator/License. The
 * button More leads from the head to the panel's presenter, which handles the category's details.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BlueprintCards.h"
#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// A list of blueprints, and all that there is to say about it.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildingCatalogParts;
using namespace BlueprintCards;

namespace {

// The list begins where the head ends, with one gap between them.
constexpr float headWidth = 440, listStart = edge + headWidth + cellGap;

// What is longer goes on in the next line.
std::string Lines(std::string_view color, float size) {
    // unseen goes in as a bare piece of JSON between two commas, so it has to be a whole field
    // without a comma of its own.
    return fmt::format(R"({{"Color":"{}",{},"Style":{{"FontSize":{},"Alignment":"UpperLeft"}}}})", color, unseen, size);
}

// Gives neither a place nor a click; the caller adds both. The label keeps 18 free at the sides
// and 8 above and below.
ScreenPart Button(const char* name, std::string_view color, std::string_view words) {
    return ScreenPart(name)
        .With("UIImage", Plate(color, 32, shadow))
        .Add(ScreenPart("Label")
                 .Fill({36, 16})
                 .With("UIText", FittingWords(white, 34, "MiddleCenter"))
                 .With("LocalizedText", std::string(words)));
}

// The place set here suits the head, where a width of 440 - 36 leaves 18 at either side, as much
// as above. The popup calls At once more and so replaces it.
ScreenPart Image(Vector2 size) {
    ScreenPart window = Sky("Window", 24);
    return window.At({0.5f, 1}, {0, -18}, size)
        .Add(ScreenPart("Image")
                 .Fill({16, 16})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"));
}

// Has no words of its own, as the presenter holds it by name. Count and Time are put in the same
// spot, so there is room for one of them at a time.
ScreenPart Note(const char* name, Vector2 corner, Vector2 position) {
    return ScreenPart(name).At(corner, position, {340, 48}).With("UIText", FittingWords(blue, 32, "MiddleCenter"));
}

// Of a head with its parts at this path.
std::string Fields(std::string_view path) {
    // {0} puts the same path into every field. With "@" the title is found at "@/Title", for a
    // presenter on the head itself; with "Card" it is "Card/Title", for one on the root above the
    // card. The path must not end in a slash.
    return fmt::format(R"({{"_title":"{0}/Title","_desc":"{0}/Text","_blueprintCountText":"{0}/Count",
"_timer":"{0}/Time","_imageAsync":"{0}/Window/Image","_userProfileGo":"{0}/Creator",
"_creatorLicensePresenter":"{0}/Creator/License","_getSeasonBlockButtonGo":"{0}/Season","_seasonBadgeImageAsync":"{0}/Season/Badge"}})",
                       path);
}

// head is the path and component that take the click, which differ between panel and popup. It has
// to be the presenter that also got the Fields.
ScreenPart Season(std::string_view head) {
    ScreenPart season = Button("Season", green, Phrase("SeasonBlocks"));
    CallsOnClick(season, head, "HandleOnClickGetSeasonBlock");
    return season.Add(ScreenPart("Badge")
                          .At({0, 0.5f}, {10, 0}, {76, 76})
                          .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                          .With("UIElementImageAsync", R"({"_image":"@"})"));
}

// For the popup, where 220 for the license and 92 for the button leave 18 of the height of 330
// between them. The head makes a Creator of its own, without Visit.
ScreenPart Creator(std::string_view head) {
    ScreenPart license = CreatorLicense("License"), visit = Button("Visit", orange, Translated("Visit"));
    CallsOnClick(license.At({0.5f, 1}, {}, {560, 220}), head, "HandleOnClickProfile");
    CallsOnClick(visit.At({0.5f, 0}, {}, {560, 92}), head, "HandleOnClickVisit");
    return ScreenPart("Creator").Add(std::move(license)).Add(std::move(visit));
}

// Stands before the first blueprint and leaves with it.
ScreenPart Head() {
    // The path runs through Content because ListPanel adds the head there. More goes to the
    // panel's presenter on the root instead.
    constexpr std::string_view head = "Content/Head:UIHeadAdditionalInfoPresenter";
    ScreenPart more = Button("More", blue, Phrase("More"));
    CallsOnClick(more.At({0.5f, 0}, {0, 28}, {headWidth - 56, 96}), ".:UIBlueprintListPanelPresenter",
                 "HandleOnClickCategoryDetail");
    // The head may move by edge + 440 + 16 to the left. Its right edge, at edge + 440, then lies
    // 16 outside the screen, so nothing of it is left. Creator is scaled to 0.6, since 560 would
    // not fit into 440 but 336 does. It shares its strip with Season, 204 to 336 and 218 to 310
    // from the bottom, so there is room for one of them.
    return ScreenPart("Head")
        .At({0, 0.5f}, {edge, -60}, {headWidth, columnHeight})
        .With("UIImage", Plate(card, 40, shadow))
        .With("UIHeadAdditionalInfoPresenter", Fields("@"))
        .With("BlueprintListHeaderMovementBehaviour",
              fmt::format(R"({{"_scrollRect":"Content/List","_maxDist":{}}})", -listStart))
        .Add(Image({headWidth - 36, 300}))
        .Add(ScreenPart("Title")
                 .At({0, 1}, {30, -338}, {headWidth - 60, 62})
                 .With("UIText", FittingWords(text, 44, "MiddleLeft")))
        .Add(ScreenPart("Text").At({0, 1}, {30, -406}, {headWidth - 60, 180}).With("UIText", Lines(muted, 28)))
        .Add(Note("Count", {0.5f, 0}, {0, 152}))
        .Add(Note("Time", {0.5f, 0}, {0, 152}).With("UIElementTimer", "{}"))
        .Add(ScreenPart("Creator")
                 .At({0.5f, 0}, {0, 204}, {560, 220})
                 .Scaled(0.6f)
                 .Add(CreatorLicense("License").Fill()))
        .Add(Season(head).At({0.5f, 0}, {0, 218}, {headWidth - 56, 92}))
        .Add(std::move(more));
}

ScreenPart ListPanel() {
    constexpr std::string_view panel = "UIBlueprintListPanelPresenter";
    ScreenPart content("Content"), list = SaleList("List");
    // To the edge of the screen, whatever its width.
    list.Fill({listStart, 1080 - columnHeight}, {listStart / 2, -60});
    // The list goes in first, so that the head, the title and the amount are drawn over cells
    // which roll out beyond its left edge.
    content.Add(std::move(list))
        .Add(Head())
        .Add(SignedTitle(480)
                 .With("UICommonTitlePresenter", R"({"_titleText":"@/Text"})")
                 .Add(ScreenPart("Sign")
                          .At({0, 0.5f}, {28, 0}, {46, 46})
                          .With("UIImage", Picture("Glyph_Blueprint", orange))))
        .Add(Amount("BlockPiece", "Block", orange, {-edge - 12, -55}));
    // AmountPipe and the Amount above name the same currency and have to change together.
    return ConnectPipes(
               MeadowPanel(
                   panel,
                   R"({"_listView":"Content/List","_title":"Content/Title","_headAdditionalInfo":"Content/Head"})",
                   std::move(content)),
               {AmountPipe("BlockPiece")})
        .With("SceneObjectResolverRegisterBehaviour",
              fmt::format(R"({{"Id":"BlueprintList","_resolverComponent":".:{}"}})", panel));
}

// The same with room for all words, and for whoever has chosen the blueprints.
ScreenPart DetailPopup() {
    constexpr std::string_view head = ".:UIHeadAdditionalInfoPresenter";
    ScreenPart card("Card");
    // The picture ends at 40 + 560 = 600 and the words begin at 650. Season and Creator again
    // share a corner, the lower right one.
    card.At({0.5f, 0.5f}, {}, {1320, 760})
        .With("UIImage", Plate("#FFFDF7FF", 44, shadow))
        .Add(Image({560, 500}).At({0, 1}, {40, -40}, {560, 500}))
        .Add(ScreenPart("Title").At({0, 1}, {650, -44}, {600, 70}).With("UIText", FittingWords(text, 52, "MiddleLeft")))
        .Add(ScreenPart("Text").At({0, 1}, {650, -130}, {610, 220}).With("UIText", Lines(muted, 32)))
        .Add(Note("Count", {0, 0}, {170, 110}))
        .Add(Note("Time", {0, 0}, {170, 110}).With("UIElementTimer", "{}"))
        .Add(Season(head).At({1, 0}, {-60, 60}, {560, 96}))
        .Add(Creator(head).At({1, 0}, {-60, 40}, {560, 330}))
        .Add(CloseButton());
    // The presenter sits on the root and not on the card, which is why the clicks above go to "."
    // and the fields start with Card.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UIHeadAdditionalInfoPresenter", Fields("Card"))
        .Add(std::move(card));
}

// The names are those of the whole screens; the parts' names matter just within each tree.
const RegisterScreens blueprintLists([](ScreenFolder& screens) {
    screens.Add("UIBlueprintListPanel", ListPanel());
    screens.Add("UIBlueprintCategoryDetailPopup", DetailPopup());
});

}

}
