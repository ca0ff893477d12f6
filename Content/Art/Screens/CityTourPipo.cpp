/*
 * Describes the popup in which the player takes a Pipo home, the two notices that belong to it,
 * and the timelines, glows and moves they use. The functions build trees of ScreenParts whose
 * components carry their fields as JSON, and the lambda at the end puts the results into the
 * folder. Parts, timelines and templates find one another by name: "." is the root of the screen,
 * "@" the part that holds the component, and other paths start at the root. Renaming a part or a
 * timeline therefore means changing the strings that mention it as well.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/PipoParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// The Pipo whom the player meets on a tour, and takes home for some presents.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr std::string_view pickUp = ".:UICityTourPickupPipoPopupPresenter";
// Presents and TakeHome both use left and width, so that the two stand in one column.
constexpr float popupHeight = 860, left = 640, width = 692;
// In seconds.
constexpr double filmEnd = 4, leaves = 3.2;

ScreenPart Presents() {
    // The format string for Count doubles its braces because fmt::format takes a single one for a
    // placeholder. The two real placeholders get green for enough and red for too few.
    return ScreenPart("Presents")
        .At({0, 0}, {left, 40}, {width, 120})
        .With("UIImage", Plate(inner, 30, unseen))
        .With("UICityTourPickupButton", R"({"_hasPickupItemCountText":"@/Count"})")
        .Add(
            ScreenPart("Icon").At({0, 0.5f}, {20, 0}, {92, 92}).With("UIImage", Picture("Icon_Item_PipoPickup", white)))
        .Add(Says("Label", "CityTour.Presents", {text, 34, "MiddleLeft"}).At({0, 0.5f}, {134, 0}, {260, 60}))
        .Add(Told("Count", {text, 48, "MiddleRight"})
                 .At({1, 0.5f}, {-32, 0}, {240, 76})
                 .With("UIElementEnoughText", fmt::format(R"({{"_text":"@","_enoughColor":"{}",
"_overrideNotEnoughColor":true,"_notEnoughColor":"{}"}})",
                                                          green, red)));
}

// Above the box of the talk that has just ended, where players may still tap on.
ScreenPart TakeHome() {
    ScreenPart button("Take");
    button.At({0, 1}, {left, -470}, {width, 136}).With("UIImage", Plate(orange, 36, shadow));
    return std::move(PaysOnClick(button, pickUp, "HandleOnClickAcceptButton"))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {120, 0}, {64, 64}).With("UIImage", Picture("Glyph_Home", white)))
        .Add(Says("Label", "CityTour.TakeHome", {white, 44, "MiddleLeft"}).At({0, 0.5f}, {206, 0}, {400, 76}));
}

// The Director binds the track to "@", the film itself, so the path "Figure" in the curves of
// TourPipoHome is looked up among the film's own children. It starts hidden, and the presenter
// gets it through _takeHomeLongTake.
ScreenPart Film() {
    ScreenPart film("Film");
    return film.Fill()
        .Hidden()
        .With("Director", R"({"Timeline":"TourPipoHome","Bindings":[{"track":"Screen","target":"@"}]})")
        .Add(CelebrationParts::Night())
        .Add(CelebrationParts::Shine({0, 40}, 1600))
        .Add(CelebrationParts::Confetti({0, 220}, 0.3f))
        .Add(ScreenPart("Figure")
                 .At({0.5f, 0.5f}, {0, 40}, {620, 820})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("PipoPreviewImage", R"({"_rotatedByDrag":false})")
                 .With("UIPipoFullImageRenderPresenter", "{}"))
        .Add(CelebrationParts::Ribbon("Ribbon", "$client.CityTour.PipoRewardedPinText", {0, -390}, 760));
}

// Some stars around the figure.
ScreenPart Gain(const char* name, std::string_view reactions) {
    // The name serves twice: as the part, which PickupPopup hands over as _completeTimeline or
    // _levelUpTimeline, and as the end of the timeline's name, so "New" plays TourPipoNew. The
    // reactions are put between the brackets of a list, and an empty string gives an empty list.
    // Unlike in Film, the track is bound to the root of the popup.
    return ScreenPart(name)
        .Fill()
        .Hidden()
        .With("Director",
              fmt::format(R"({{"Timeline":"TourPipo{}","Bindings":[{{"track":"Screen","target":"."}}]}})", name))
        .With("SignalReceiver", fmt::format(R"({{"Reactions":[{}]}})", reactions))
        .Add(CelebrationParts::Confetti({-360, 100}, 0));
}

// The track is called "Screen" in each timeline, and the bindings in Film and Gain ask for it by
// that name.
void WriteFilms(ArtFolder& art) {
    const auto screen = [&](const char* name, double length, std::string curves, std::string markers = "") {
        AddTimeline(art, name, "Screen", length, std::move(curves), std::move(markers));
    };
    // A key holds time, value, slope before and slope after. The figure swells to 1.1 at 0.3 s,
    // rests at 1 from 0.45 to 3.2 and shrinks to 0.3 at 4. Its height stays at 40, where Film has
    // placed it, until 3.0, dips to -20 at 3.2 and shoots up to 1300 at 4, with a steep last slope
    // so that it leaves gathering speed.
    screen("TourPipoHome", filmEnd,
           ScaleCurves("Figure", "RectTransform", "xy",
                       fmt::format("[0,0,0,0],[0.3,1.1,0,0],[0.45,1,0,0],[{},1,0,0],[{},0.3,0,0]", leaves, filmEnd)) +
               Curve("Figure", "RectTransform", "AnchoredPosition.y",
                     fmt::format("[0,40,0,0],[{0},40,0,0],[{1},-20,0,0],[{2},1300,2600,0]", leaves - 0.2, leaves,
                                 filmEnd)));
    screen("TourPipoNew", 0.8, Curve("", "", "Active", "[0,1,0,0]"));
    // The signal comes 0.5 s into the 1.4 s. Its name has to be the one that the LevelUp part
    // listens for, or OnAfterLevelUpEvent isn't called.
    screen("TourPipoLevelUp", 1.4, Curve("", "", "Active", "[0,1,0,0]"),
           SignalMarker(0.5, "SignalAsset", R"("name":"LevelIsUp")"));
}

// WholePipoPopup gets the finished panel and a few more fields, whose text starts with a comma
// because it continues a list of fields. The presenter of the tour is then added to the same root,
// which is why it can name the gain presenter as ".".
ScreenPart PickupPopup() {
    ScreenPart panel("Panel");
    panel.Add(Presents()).Add(TakeHome());
    return PipoParts::WholePipoPopup("UIFullImagePipoGainPopupPresenter",
                                     R"(,"_completeTimeline":"New","_levelUpTimeline":"LevelUp")", std::move(panel),
                                     popupHeight)
        .With("PopupConfigBehaviour", R"({"RestoreIfPanelReactivated":true})")
        .With("UICityTourPickupPipoPopupPresenter", R"({"_fullImagePipoGainPopupPresenter":".",
"_onClickAnimation":"SayHiR","_pipo":"Panel/Window/Pipo","_filmPipo":"Film/Figure","_takeHomeLongTake":"Film",
"_cityTourPickupButton":"Panel/Presents","_changeDayNightPerkPipoPickupBehaviour":"DayAndNight"})")
        .Add(ScreenPart("DayAndNight")
                 .Hidden()
                 .With("FixedDayNightTimeBehaviour", "{}")
                 .With("DayNightTimeOverride", R"({"_dayNightTime":"@"})")
                 .With("ChangeDayNightPerkPipoPickupBehaviour", R"({"_fixedDayNightTimeBehaviour":"@",
"_dayNightCurveProvider":"DayNightCurveProvider","_keys":[17,19]})"))
        .Add(Gain("New", ""))
        .Add(Gain("LevelUp", R"({"signal":"LevelIsUp","reaction":{"calls":[
{"target":".:UIFullImagePipoGainPopupPresenter","operation":"OnAfterLevelUpEvent"}]}})"))
        .Add(Film());
}

// ---- In the village

std::string PipoGlow(std::string_view color) {
    // Turning the cone by -90 degrees about x makes the sparks rise. At 11 a second, living 1.4 to
    // 2.4 s, some 15 to 26 of them are in the air at once. They fade in over the first fifth of
    // their life and out after 0.7 of it, so none pops up or vanishes suddenly.
    return fmt::format(R"({{"components":{{}},"children":{{"Sparks":{{"position":[0,0.4,0],"rotation":[-90,0,0],
"components":{{"ParticleRenderer":{{"materials":["Puffs"]}},"ParticleSystem":{{"emissionRate":11,"shape":"Cone",
"shapeRadius":1.7,"shapeAngle":2,"startSpeed":{{"min":0.8,"max":1.8}},"startLifetime":{{"min":1.4,"max":2.4}},
"startSize":{{"min":0.2,"max":0.46}},"startColor":"{}",
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,0],[0.2,1],[0.7,1],[1,0]]}}}}}}}}}}}})",
                       color);
}

// The catalog refers to the templates by name, so a name changed in one place must be changed in
// the other.
void WriteGlows(ArtFolder& art) {
    art.AddTemplate({"TourPipoGlow_Silver"}, PipoGlow("#E6F1FCFF"));
    art.AddTemplate({"TourPipoGlow_Gold"}, PipoGlow("#FFDF7AFF"));
    art.AddTemplate({"TourPipoGlow_Platinum"}, PipoGlow("#CDBDFFFF"));
    art.AddSettings({"CityTourPickUpPipoEffectCatalog"}, "CityTourPickUpPipoEffectCatalog",
                    R"({"_platinumPipoEffect":"TourPipoGlow_Platinum","_goldPipoEffect":"TourPipoGlow_Gold",
"_silverPipoEffect":"TourPipoGlow_Silver"})");
}

// Goes by itself.
ScreenPart Notice(bool hasTitle) {
    // Without a title the notice is lower, 96 instead of 150, and both the Title part and the
    // field that points to it are left out together. Detail hangs on the lower edge and so keeps
    // its place in either height.
    ScreenPart notice("");
    notice.At({1, 1}, {}, {480, hasTitle ? 150.0f : 96.0f})
        .With("UIImage", Plate("#FFFDF7FF", 40, fmt::format("{},{}", unseen, shadow)))
        .With("DestroyActionBehaviour", "{}")
        .With("Animator", R"({"Controller":"TourWordMoves"})")
        .With("UICityTourPickupPipoNoticePresenter",
              hasTitle ? R"({"_titleText":"Title","_detailText":"Detail"})" : R"({"_detailText":"Detail"})")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {28, 0}, {52, 52}).With("UIImage", Picture("Glyph_Pipo", orange)))
        .Add(Told("Detail", {text, 34, "MiddleLeft"}).At({0, 0}, {100, 16}, {350, 64}));
    if (hasTitle) notice.Add(Told("Title", {muted, 28, "MiddleLeft"}).At({0, 1}, {100, -14}, {350, 48}));
    return notice;
}

const RegisterScreens cityTourPipo([](ScreenFolder& screens) {
    screens.Add("UICityTourPipoPickupPopup", PickupPopup());
    WriteFilms(screens.Art);
    WriteGlows(screens.Art);
    // The notice has shrunk to nothing at 2.95 s, and the event follows at 2.96, still within the
    // 3 s of the clip. An earlier event would call Execute while the notice can be seen. The empty
    // path means the part with the Animator, which also holds DestroyActionBehaviour.
    AddMoves(screens.Art, "TourWordMoves",
             {{.Name = "Shown",
               .Length = 3,
               .Curves = ScaleCurves("", "RectTransform", "xy",
                                     "[0,0,0,0],[0.2,1.06,0,0],[0.3,1,0,0],[2.7,1,0,0],[2.95,0,0,0]"),
               .Event = 2.96,
               .Operation = "Execute"}});
    screens.Add("UICityTourPickupPipoNoticeWithTitle", Notice(true));
    screens.Add("UICityTourPickupPipoNoticeWithoutTitle", Notice(false));
});

}

}
