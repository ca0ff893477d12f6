#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/Record.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// The templates that all popups share. Backgrounds have an image and a button on their root object.
struct PopupAssetCatalog : Asset {
    // Its alpha is the most that popups darken the screen together.
    Handle<SceneObject> TouchBlockTranslucent;
    Handle<SceneObject> TouchBlockTransparent;
    Handle<SceneObject> TouchBlockGradient;
    Handle<SceneObject> CommonPopupTemplate;
    Handle<SceneObject> CommonLargePopupTemplate;

    // That of the asset catalog. What it lacks is plain.
    static const PopupAssetCatalog& Default();
    static void Describe(Record<PopupAssetCatalog>& record);
};

}
