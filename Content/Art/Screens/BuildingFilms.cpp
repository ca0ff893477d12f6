#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/DetailParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// Celebrates what a building has become.
namespace Nimb::Content {

using namespace DetailParts;

namespace {

// Over a film of the attraction, which turns in the middle.
ScreenPart CompletionFilm() {
    using namespace CelebrationParts;
    ScreenPart film = TapScreen("UIAttractionBuildCompleteFilm", "HandleOnTap");
    return film.With("PopupConfigBehaviour", R"({"BackgroundCoverMode":"Transparent"})")
        .With("UIAttractionBuildCompleteFilm", R"({"_buildingName":"Name","_gainText":"Gain/Amount"})")
        .Add(Confetti({-560, 260}, 0.6f))
        .Add(Confetti({560, 260}, 1.2f))
        .Add(Confetti({0, 320}, 3))
        .Add(Ribbon("Ribbon", "$client.Celebration.Built", {0, 420}, 560))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {0, 196}, {1500, 110})
                 .With("UIText", FittingWords(white, 84, "MiddleCenter"))
                 .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}","EffectDistance":[4,4]}})", shade))
                 .With("UIBuildingNamePresenter", R"({"_buildingName":"@"})"))
        .Add(ScreenPart("Gain")
                 .At({0.5f, 0}, {0, 84}, {300, 92})
                 .With("UIImage", Plate(paper, 46, fmt::format(R"("RaycastTarget":false,{})", shadow)))
                 .Add(ScreenPart("Icon")
                          .At({0, 0.5f}, {12, 0}, {70, 70})
                          .With("UIImage", Picture("Icon_Currency_GreenEssence", white)))
                 .Add(ScreenPart("Amount")
                          .At({0, 0.5f}, {96, 0}, {176, 60})
                          .With("UIText", FittingWords(text, 42, "MiddleCenter"))));
}

ScreenPart NewBuffPopup() {
    using namespace CelebrationParts;
    ScreenPart popup = TapScreen("UIUnlockNewBuffPopupPresenter", "HandleOnTap");
    ScreenPart buff("Buff");
    buff.At({0.5f, 0}, {0, 150}, {1000, 200})
        .With("UIImage", Plate(cardColor, 44, fmt::format(R"("RaycastTarget":false,{})", shadow)))
        .Add(ScreenPart("Title")
                 .At({0.5f, 1}, {0, -30}, {900, 64})
                 .With("UIText", FittingWords(text, 46, "MiddleCenter")))
        .Add(ScreenPart("Desc")
                 .At({0.5f, 0}, {0, 36}, {900, 50})
                 .With("UIText", FittingWords(quiet, 32, "MiddleCenter")));
    return popup
        .With("Director", R"({"Timeline":"NewBuff","AtEnd":"Hold","Bindings":[{"track":"Screen","target":"."}]})")
        .With("UIUnlockNewBuffPopupPresenter", R"({"_buildingNameText":"Name","_titleText":"Buff/Title",
"_descText":"Buff/Desc","_buildingPreview":"Building","_director":"."})")
        .Add(Night())
        .Add(Shine({0, 80}, 1600))
        .Add(ScreenPart("Building")
                 .At({0.5f, 0.5f}, {0, 80}, {760, 560})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("PreviewSelfRotateBehaviour", "{}")
                 .With("BuildingPreviewImage", "{}"))
        .Add(Confetti({0, 220}, 0.3f))
        .Add(ScreenPart("Name")
                 .At({0.5f, 1}, {0, -70}, {1200, 90})
                 .With("UIText", FittingWords(white, 64, "MiddleCenter")))
        .Add(std::move(buff));
}

const RegisterScreens buildingFilms([](ScreenFolder& screens) {
    screens.Add("UIAttractionBuildCompleteFilm", CompletionFilm());
    screens.Add("UINewBuffPopup", NewBuffPopup());
    AddTimeline(screens.Art, "NewBuff", "Screen", 0.5,
                ScaleCurves("Buff", "RectTransform", "xy", "[0,0,0,0],[0.25,1.1,0,0],[0.4,1,0,0]"));
});

}

}
