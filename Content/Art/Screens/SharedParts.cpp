#include "Content/Art/Screens/Screens.h"

// The list of templates and pictures that many features share. They are written where they belong.
namespace Nimb::Content {

namespace {

void WriteSharedParts(ScreenFolder& screens) {
    screens.Art.AddSettings({"GlobalEtcAssetCatalog"}, "GlobalEtcAssetCatalog", R"({"SpendItemEffect":"SpendItemEffect",
"AcquireItemEffect":"AcquireItemEffect","SpendSpecialBlockEffect":"SpendSpecialBlockEffect","RectBlingEffect":"RectBlingEffect"})");
}

const RegisterScreens sharedParts(&WriteSharedParts);

}

}
