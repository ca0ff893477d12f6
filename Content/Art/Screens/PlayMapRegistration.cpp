/*
 * Builds the popup for registering a map as a tree of screen parts, together with the three-second
 * film that celebrates it. The card keeps the map and the creator licence at the left in every
 * state, while the picture prompt, the form and the finished page come and go with the states
 * NoThumbnail, Ready and Published. Components find their parts, and clicks find their methods,
 * through path strings such as "Card/Form/Name". Renaming or moving a part therefore means
 * changing each string that leads to it.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/MapEditorParts.h"
#include "Content/Art/Screens/PlayMapCards.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// How a map becomes everybody's.
namespace Nimb::Content {

using namespace PlayMapCards;

namespace {

// A click target is a path, a colon and a component: "." is the root of the screen, where the
// presenter sits, and "@" elsewhere stands for the part itself.
constexpr std::string_view popup = ".:UIPlayMapRegisterPopupPresenter";
constexpr Vector2 cardSize{1376, 800};
// Two buttons and a gap of 24 fill the right column: (730 - 24) / 2 = 353 each.
constexpr float leftWidth = 490, rightWidth = 730, buttonWidth = (rightWidth - 24) / 2;

// Leads to the camera as long as there is no picture.
ScreenPart MissingPicture() {
    // Lies 16 units inside the map card, which starts at 40 and is 490 wide: this part runs from
    // 56 to 514, the card from 40 to 530. The explaining sign is a child with a click of its own,
    // apart from the one that opens the camera.
    ScreenPart missing("MissingPicture"), explain("Explain");
    explain.At({1, 1}, {-10, -10}, {76, 76}).With("UIImage", Plate(red, 38)).Add(Glyph("Info", white, 24));
    missing.At({0, 1}, {56, -150}, {leftWidth - 32, 273})
        .With("UIImage", Plate("#E1EDF4FF", 26))
        .Add(ScreenPart("Sign").At({0.5f, 0.5f}, {0, 26}, {104, 104}).With("UIImage", Picture("Glyph_Camera", blue)))
        .Add(Says("Text", "MapEditor.TakePicture", {blue, 32}).At({0.5f, 0}, {0, 26}, {400, 50}));
    // CallsOnClick changes the part it is given and hands it back, so the result has to be moved
    // to avoid copying the whole tree.
    return std::move(CallsOnClick(missing, popup, "HandleOnClickNotRegisteredThumbnail")
                         .Add(std::move(CallsOnClick(explain, popup, "HandleOnClickNotExistsThumbnailTooltip"))));
}

ScreenPart WideButton(std::string_view name, std::string_view key, std::string_view color, float corner,
                      std::string_view operation) {
    // The corner is 0 for the left end of the row and 1 for the right, so one button of each kind
    // shares the row without overlapping.
    ScreenPart button = MainButton(name, key, color, popup, operation);
    return std::move(button.At({corner, 0}, {}, {buttonWidth, mainButtonHeight}));
}

ScreenPart Form() {
    // The form is 800 - 180 = 620 high. The name takes 96, the gap 16 and the description 340,
    // which together reach down to 452 and leave 168 for the buttons at the bottom.
    constexpr float nameHeight = 96, gapBetween = 16;
    ScreenPart form("Form"), name = MapEditorParts::CheckedInput("Name", "MapEditor.Name", {rightWidth, nameHeight}),
                             description = MapEditorParts::CheckedInput("Description", "MapEditor.Description",
                                                                        {rightWidth, 340}, "MultiLine");
    form.At({1, 0}, {-44, 44}, {rightWidth, cardSize.y - 180})
        .Add(std::move(name))
        .Add(std::move(description.At({0, 1}, {0, -nameHeight - gapBetween}, {rightWidth, 340})))
        .Add(WideButton("Edit", "MyMaps.Edit", blue, 0, "HandleOnClickEditButton"))
        // Nobody can change a map that is published, and the button that leads here has the same name.
        .Add(WideButton("Register", "MyMaps.Register", orange, 1, "HandleOnClickRegisterButton")
                 .With("HastyTapFilter", "{}"));
    return form;
}

ScreenPart Complete() {
    // Takes exactly the place and size of the form, which works because no state shows both. The
    // presenter fills Card/Complete/Text; the fixed words inside the tag are also called Text, but
    // their path runs through Tag.
    ScreenPart complete("Complete"), tag("Tag");
    tag.At({0, 1}, {}, {rightWidth, 96})
        .With("UIImage", Plate("#DFF3E3FF", 36, unseen))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {30, 0}, {52, 52}).With("UIImage", Picture("Glyph_Check", green)))
        .Add(
            Says("Text", "MyMaps.Everybody", {text, 34, "MiddleLeft"}).At({0, 0.5f}, {104, 0}, {rightWidth - 130, 56}));
    complete.At({1, 0}, {-44, 44}, {rightWidth, cardSize.y - 180})
        .Add(std::move(tag))
        .Add(Lines("Text", {calm, 34, "UpperLeft"}).At({0, 1}, {12, -128}, {rightWidth - 24, 320}))
        .Add(WideButton("Share", "Share.Send", blue, 0, "HandleOnClickShareDeepLink"))
        .Add(WideButton("Play", "MyMaps.Play", orange, 1, "HandleOnClickGoToPlayButton"));
    return complete;
}

// The new map before all the world, for three seconds.
ScreenPart Film() {
    using namespace CelebrationParts;
    // Starts hidden and is handed to the presenter as _registerLongTake. The sound is triggered by
    // enabling, so the film must stay disabled until its moment. The Director's timeline and track
    // names have to match those given to AddTimeline below, and the curves there look for the
    // children Map and Ribbon by name.
    ScreenPart film("Film"), map = MapCard("Map");
    return film.Fill()
        .Hidden()
        .With("TouchArea", "{}")
        .With("Director", R"({"Timeline":"PlayMapRegistration","Bindings":[{"track":"Film","target":"@"}]})")
        .With("SoundPlayOneShotBehaviour", R"({"_triggerType":"Enabled","_event":"event:/se/jingle/level_up"})")
        .Add(Night())
        .Add(Shine({0, 60}, 1700))
        .Add(Confetti({0, 220}, 0.35f))
        .Add(std::move(map.At({0.5f, 0.5f}, {0, 60}, mapCardSize)))
        .Add(Ribbon("Ribbon", "$client.MyMaps.Registered", {0, -330}, 720));
}

ScreenPart RegisterPopup() {
    // The form belongs to two states, so that name and description can be filled in before there
    // is a picture. All parts given to states.Show here are also listed in states.Switch below; a
    // new one needs both.
    constexpr States states{"NoThumbnail", "Ready", "Published"};
    ScreenPart paperPart = Card(cardSize, "MyMaps.Title"), license = CreatorLicense("License"), map = MapCard("Map");
    // Both pieces are drawn at their own size and scaled to the left column. The licence is 560
    // wide, so its scale is 490 / 560 = 0.875 and its height of 220 becomes 192.5.
    constexpr float scale = leftWidth / mapCardSize.x, licenseScale = leftWidth / 560;
    // The map goes in before the missing picture, because later children are drawn over earlier
    // ones.
    paperPart.Add(std::move(map.At({0, 1}, {40, -134}, mapCardSize).Scaled(scale)))
        .Add(states.Show(MissingPicture(), {"NoThumbnail"}))
        .Add(std::move(license.At({0, 0}, {40, 36}, {560, 220}).Scaled(licenseScale)))
        .Add(states.Show(Form(), {"NoThumbnail", "Ready"}))
        .Add(states.Show(Complete(), {"Published"}));
    return Popup("UIPlayMapRegisterPopupPresenter",
                 R"({"_mainFSMController":".","_cell":"Card/Map","_longTakeCell":"Film/Map",
"_descriptionText":"Card/Complete/Text","_creatorLicensePresenter":"Card/License",
"_thumbnailTooltipParent":"Card/MissingPicture/Explain","_roomNameInputField":"Card/Form/Name",
"_roomDescInputField":"Card/Form/Description","_registerLongTake":"Film"})",
                 std::move(paperPart))
        .With("SimpleFSMController",
              states.Switch({"Card/MissingPicture:SimpleFSMSetActive", "Card/Form:SimpleFSMSetActive",
                             "Card/Complete:SimpleFSMSetActive"}))
        .Add(Film());
}

const RegisterScreens playMapRegistration([](ScreenFolder& screens) {
    screens.Add("UIPlayMapRegisterPopup", RegisterPopup());
    // Each key starts with its time and scale. The map shoots up to 1.5 at 0.35 seconds, settles
    // at 1.36 by 0.5 and then grows slowly to 1.46 at the end. The ribbon stays at 0 until 0.5, so
    // it only appears once the map has settled. The length of 3 has to cover the last key.
    AddTimeline(screens.Art, "PlayMapRegistration", "Film", 3,
                Scale("Map", "[0,0,0,0],[0.35,1.5,0,0],[0.5,1.36,0,0],[3,1.46,0,0]") +
                    Scale("Ribbon", "[0,0,0,0],[0.5,0,0,0],[0.75,1.1,0,0],[0.9,1,0,0]"));
});

}

}
