/*
 * Builds the popup shown for a new buff, with the building in the middle, four Pipos around it and
 * a plate with the buff's title below. It also adds the timeline that makes the plate spring up.
 * The popup's Director and the timeline meet through two names, "NewBuff" and "Screen", which have
 * to be the same in both places.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/DetailParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// Celebrates what a building has become.
namespace Nimb::Content {

using namespace DetailParts;

namespace {

// Rejoices beside the building.
ScreenPart Pipo(const char* name, float place) {
    // The place is the distance of the middle from the centre of the screen. Those at 450 and 720
    // are 300 wide, so neighbours overlap by 30.
    return ScreenPart(name)
        .At({0.5f, 0.5f}, {place, -20}, {300, 460})
        .With("RawImage", R"({"RaycastTarget":false})")
        .With("PipoPreviewImage", "{}")
        .With("UIPipoFullImageRenderPresenter", "{}");
}

ScreenPart NewBuffPopup() {
    using namespace CelebrationParts;
    ScreenPart popup = TapScreen("UIUnlockNewBuffPopupPresenter", "HandleOnTap");
    ScreenPart buff("Buff");
    buff.At({0.5f, 0}, {0, 150}, {1000, 200})
        .With("UIImage", Plate(card, 44, fmt::format(R"("RaycastTarget":false,{})", shadow)))
        .Add(ScreenPart("Title")
                 .At({0.5f, 1}, {0, -30}, {900, 64})
                 .With("UIText", FittingWords(text, 46, "MiddleCenter")))
        .Add(ScreenPart("Desc")
                 .At({0.5f, 0}, {0, 36}, {900, 50})
                 .With("UIText", FittingWords(muted, 32, "MiddleCenter")));
    // Parts are added from back to front, beginning with the night behind them all. "Hold" keeps
    // the last pose of the timeline, in which the plate has its full size.
    return popup
        .With("Director", R"({"Timeline":"NewBuff","AtEnd":"Hold","Bindings":[{"track":"Screen","target":"."}]})")
        .With("UIUnlockNewBuffPopupPresenter", R"({"_buildingNameText":"Name","_titleText":"Buff/Title",
"_descText":"Buff/Desc","_buildingPreview":"Building","_pipos":["Pipo1","Pipo2","Pipo3","Pipo4"],"_director":"."})")
        .Add(Night())
        .Add(Shine({0, 80}, 1600))
        .Add(ScreenPart("Building")
                 .At({0.5f, 0.5f}, {0, 80}, {760, 560})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("PreviewSelfRotateBehaviour", "{}")
                 .With("BuildingPreviewImage", "{}"))
        .Add(Pipo("Pipo1", -450))
        .Add(Pipo("Pipo2", 450))
        .Add(Pipo("Pipo3", -720))
        .Add(Pipo("Pipo4", 720))
        .Add(Confetti({0, 220}, 0.3f))
        .Add(ScreenPart("Name")
                 .At({0.5f, 1}, {0, -70}, {1200, 90})
                 .With("UIText", FittingWords(white, 64, "MiddleCenter")))
        .Add(std::move(buff));
}

const RegisterScreens buildingFilms([](ScreenFolder& screens) {
    screens.Add("UINewBuffPopup", NewBuffPopup());
    // The plate grows from nothing to 1.1 at 0.25, then settles at 1 at 0.4, which is still within
    // the 0.5 given for the timeline.
    AddTimeline(screens.Art, "NewBuff", "Screen", 0.5,
                ScaleCurves("Buff", "RectTransform", "xy", "[0,0,0,0],[0.25,1.1,0,0],[0.4,1,0,0]"));
});

}

}
