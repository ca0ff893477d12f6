#include "Content/Art/Screens/HudParts.h"
#include "Content/Art/Screens/Screens.h"

// Popups that only show new players something in their village.
namespace Nimb::Content {

namespace {

ScreenPart View(std::string_view presenter) {
    return std::move(
        ScreenPart("")
            .Fill()
            .With("PopupConfigBehaviour",
                  R"({"BackgroundCoverMode":"Transparent","InvokeBackKeyOnBGClick":false,"CloseOnBackKey":false})")
            .With(presenter, "{}"));
}

const RegisterScreens guideViews([](ScreenFolder& screens) {
    screens.Add("CleanSiteView", View("FocusCleanSiteEventPresenter"));
});

}

}
