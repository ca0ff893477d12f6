/*
 * Builds and registers the screens around a tour: a panel with a grid of villages, the cell for
 * one village, the popup that is confirmed before leaving, and the popup with the results. Each
 * builder returns a tree of parts. The presenters find their texts and pictures in it through the
 * paths in their JSON, and state controllers switch colours and visibility by path too, so a
 * renamed part needs its paths renamed as well.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/VillagePictures.h"

// The villages that can be toured, and what is brought home from them.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// Three cells and two gaps of 32 take 3 * 576 + 64 = 1792, which fits into the 1808 of the grid in
// EntryPanel.
constexpr Vector2 villageCell{576, 412};
// Where taps are sent: the dot is the root of the screen, and the component after the colon has to
// sit there.
constexpr std::string_view village = ".:UICityTourEntryCellPresenter", entry = ".:UICityTourEntryPopupPresenter";

ScreenPart EntryPanel() {
    ScreenPart body("Body"), time = Told("Time", {white, 30});
    time.At({0.5f, 0}, {0, -20}, {700, 48}).With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade));
    body.Add(Grid("Villages", "UICityTourEntryCell", 3, {32, 28}).At({0.5f, 0.5f}, {0, 16}, {1808, 880}))
        .Add(std::move(time));
    // The paths begin with Content, under which the body hangs in the finished panel.
    return Panel("UICityTourEntryPanelPresenter",
                 R"({"_gridView":"Content/Body/Villages","_resetTimeText":"Content/Body/Time"})", "CityTour.Title",
                 std::move(body));
}

// A sign and a number beside it.
ScreenPart Fact(const char* name, std::string_view sign, std::string_view color, float position, float width = 130) {
    // The text starts at 56, which is the sign of 44 and a gap of 12, and gets what is left: 74 of
    // a width of 130, but 48 of 104.
    return ScreenPart(name)
        .At({0, 0}, {position, 20}, {width, 60})
        .Add(ScreenPart("Sign").At({0, 0.5f}, {}, {44, 44}).With("UIImage", Picture(sign, color)))
        .Add(Told("Text", {text, 32, "MiddleLeft"}).At({0, 0.5f}, {56, 0}, {width - 56, 48}));
}

// The path is that of this part from the root of the screen, as the pipeline fills the avatar by
// its full path. The part is named Host wherever it is used, so the path has to end in Host:
// "Host" in the cell, "Card/Maker/Host" in the popup.
ScreenPart Portrait(Vector2 corner, Vector2 position, float size, std::string_view path) {
    return ScreenPart("Host")
        .At(corner, position, {size, size})
        .With("PipelineDefComponent", Pipes({FillAvatar(fmt::format("{}/Avatar", path))}))
        .With("UIUserProfilePresenter", R"({"_pipeline":"@"})")
        .Add(FramedAvatar({0.5f, 0.5f}, {}, size));
}

// One list serves the colours of the ticket, the controller of the cell and the mark of
// completion, so that they agree on the names and order of the states.
constexpr States villageStates{"NotEnoughTicket", "CanEnter", "Completed"};

// Blue in CanEnter alone; the two other states fall back to the locked colour.
ScreenPart TicketPrice() {
    return ScreenPart("Ticket")
        .At({1, 0}, {-16, 16}, {136, 68})
        .With("UIImage", Plate(blue, 34, unseen))
        .With("SimpleFSMGraphicColor", villageStates.Colors(locked, {{"CanEnter", blue}}))
        .Add(
            ScreenPart("Sign").At({0, 0.5f}, {16, 0}, {52, 52}).With("UIImage", Picture("Icon_Item_TourTicket", white)))
        .Add(Told("Text", {white, 36}).At({0, 0.5f}, {72, 0}, {52, 52}));
}

ScreenPart VillageCell() {
    // As wide as pictures of villages are.
    constexpr float height = 296;
    // 296 * 16 / 9 is about 526, which leaves about 25 of the cell's 576 at either side.
    constexpr Vector2 size{height * 16 / 9, height};
    ScreenPart cell(""), done("Done");
    done.Fill()
        .With("UIImage", Plate("#FFFDF7C0", 36, unseen))
        .Add(ScreenPart("Mark")
                 .At({0.5f, 0.5f}, {0, 50}, {120, 120})
                 .With("UIImage", Plate(green, 60, unseen))
                 .Add(Glyph("Check", white, 50)));
    // Done is added last and fills the cell, so in the Completed state its pale plate and check
    // mark lie over the picture, the facts and the ticket. The controller has to list each part
    // that reacts to the state, here the ticket and Done.
    cell.At({0, 1}, {}, villageCell)
        .With("UIImage", Plate(card, 36, shadow))
        .With("SimpleFSMController", villageStates.Switch({"Ticket:SimpleFSMGraphicColor", "Done:SimpleFSMSetActive"}))
        .With("UICityTourEntryCellPresenter",
              R"({"_stateFSMController":".","_profile":"Host","_image":"Picture","_nameText":"Name/Text",
"_ticketText":"Ticket/Text","_likeText":"Likes/Text","_boxText":"Boxes/Text","_pipoText":"Pipos/Text"})")
        .Add(VillagePictures::VillagePicture("Picture", size, card).At({0.5f, 1}, {0, -14}, size))
        .Add(ScreenPart("Name")
                 .At({0, 1}, {120, -26}, {330, 56})
                 .With("UIImage", Plate("#FFFDF7E8", 28, unseen))
                 .Add(Told("Text", {text, 30, "MiddleLeft"}).Fill({44, 8}, {8, 0})))
        .Add(Portrait({0, 1}, {26, -20}, 96, "Host"))
        .Add(Fact("Likes", "Glyph_Like", red, 24))
        .Add(Fact("Boxes", "Glyph_Gift", orange, 164, 104))
        .Add(Fact("Pipos", "Glyph_Pipo", blue, 278, 104))
        .Add(TicketPrice())
        .Add(villageStates.Show(std::move(done), {"Completed"}));
    return std::move(CallsOnClick(cell, village, "HandleClickCell"));
}

ScreenPart LargeFact(const char* name, std::string_view sign, std::string_view color, float position) {
    // Three of these stand at -264, 0 and 264. Being 240 wide, they leave gaps of 24 and take 768
    // of the card's 900.
    return ScreenPart(name)
        .At({0.5f, 0}, {position, 200}, {240, 120})
        .With("UIImage", Plate(inner, 30, unseen))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {34, 0}, {72, 72}).With("UIImage", Picture(sign, color)))
        .Add(Told("Text", {text, 52, "MiddleLeft"}).At({0, 0.5f}, {130, 0}, {90, 76}));
}

ScreenPart EntryPopup() {
    constexpr Vector2 size{900, 740};
    ScreenPart paper = Card(size, "CityTour.Title"), creator = CreatorLicense("Creator"), maker("Maker"),
               start("Start"), ask("Profile");
    // Maker, creator and this tap area share one rectangle. One area thus serves both looks, and
    // it is added after them so that it lies on top and gets the taps. Moving one of the three
    // means moving all.
    CallsOnClick(ask.At({0.5f, 1}, {0, -128}, {560, 220}).With("TouchArea", "{}"), entry, "HandleOnClickProfileButton");
    maker.At({0.5f, 1}, {0, -128}, {560, 220})
        .With("UIImage", Plate(inner, 32, unseen))
        .Add(Portrait({0, 0.5f}, {30, 0}, 150, "Card/Maker/Host"))
        .Add(Told("Name", {text, 42, "MiddleLeft"}).At({0, 0.5f}, {206, 0}, {330, 64}));
    start.At({0.5f, 0}, {0, 44}, {620, 120})
        .With("UIImage", Plate(orange, 36, shadow))
        .With("SimpleFSMGraphicColor", TwoColors(orange, locked))
        .Add(Says("Label", "CityTour.VisitCityTourButton", {white, 44}).Fill({60, 16}));
    // The digits tell in which of the two states a part is seen. With "10" for the maker and "01"
    // for the creator, exactly one of them shows.
    paper.With("SimpleFSMController", TwoStates({"Card/Maker:SimpleFSMSetActive", "Card/Creator:SimpleFSMSetActive"}))
        .Add(SeenIn(std::move(maker), "10"))
        .Add(SeenIn(std::move(creator.At({0.5f, 1}, {0, -128}, {560, 220})), "01"))
        .Add(std::move(ask))
        .Add(LargeFact("Tickets", "Icon_Item_TourTicket", white, -264))
        .Add(LargeFact("Boxes", "Glyph_Gift", orange, 0))
        .Add(LargeFact("Pipos", "Glyph_Pipo", blue, 264))
        .Add(std::move(PaysOnClick(start, entry, "HandleOnClickStart")));
    // Two controllers answer two separate questions: the one on the card chooses between maker and
    // creator, and the one on the root colours the start button by whether there is a ticket.
    // Either can change without touching the other.
    return Popup("UICityTourEntryPopupPresenter", R"({"_isCreatorFSMController":"Card","_hasTicketFSMController":".",
"_creatorLicense":"Card/Creator","_maker":"Card/Maker/Host","_makerNameText":"Card/Maker/Name",
"_ticketText":"Card/Tickets/Text","_boxText":"Card/Boxes/Text","_pipoText":"Card/Pipos/Text","_profileOpener":"."})",
                 std::move(paper))
        .With("ProfilePopupOpenActionBehaviour", "{}")
        .With("SimpleFSMController", TwoStates({"Card/Start:SimpleFSMGraphicColor"}));
}

// The name of the cell has to stay the one that EntryPanel gives to its grid.
const RegisterScreens cityTourEntry([](ScreenFolder& screens) {
    screens.Add("UICityTourEntryPanel", EntryPanel());
    screens.Add("UICityTourEntryCell", VillageCell());
    screens.Add("UICityTourEntryPopup", EntryPopup());
    screens.Add("UICityTourResultPopup", CelebrationParts::RewardPopup("UICityTourResultPopupPresenter"));
});

}

}
