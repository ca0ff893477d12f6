/*
 * Supplies the templates for popup backgrounds and common popups. Default takes the catalogue from
 * the assets or starts with an empty one, and AddMissing then fills the entries that are unset:
 * backgrounds are built in code, common popups are loaded. Entries that the asset sets itself are
 * left alone.
 */
#include "Framework/Screens/Popups/PopupAssetCatalog.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/VertexEffects.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Framework {

namespace {

const RegisterSettings<PopupAssetCatalog> registeredPopupAssetCatalog;

SceneObject& MakeBackground(std::string name, Color color) {
    SceneObject& made = Templates::Create(
        std::move(name),
        {&ComponentClass::Of<RectTransform>(), &ComponentClass::Of<UIImage>(), &ComponentClass::Of<Button>()});
    made.Layer = InterfaceLayer;
    made.GetRectTransform().Expand();
    made.GetComponent<UIImage>()->Color = color;
    return made;
}

void AddMissing(PopupAssetCatalog& catalog) {
    constexpr float Darkness = 0.7f;
    if (!catalog.TouchBlockTranslucent) {
        catalog.TouchBlockTranslucent = MakeBackground("TouchBlockTranslucent", {0, 0, 0, Darkness});
    }
    if (!catalog.TouchBlockTransparent) {
        catalog.TouchBlockTransparent = MakeBackground("TouchBlockTransparent", Color::Clear);
    }
    if (!catalog.TouchBlockGradient) {
        SceneObject& gradient = MakeBackground("TouchBlockGradient", Color::White);
        auto& colors = gradient.AddComponent<GradientEffect>();
        // The alpha runs from 0.35 to 0.7, so the second colour is as dark as the whole
        // translucent background.
        colors.FirstColor = {0, 0, 0, Darkness / 2};
        colors.SecondColor = {0, 0, 0, Darkness};
        catalog.TouchBlockGradient = gradient;
    }
    // Both sizes fall back to the same asset, each only if its own entry is empty.
    for (Handle<SceneObject>* common : {&catalog.CommonPopupTemplate, &catalog.CommonLargePopupTemplate}) {
        if (!*common) *common = AssetCatalog::Instance().Load<SceneObject>("UICommonPopup");
    }
}

}

const PopupAssetCatalog& PopupAssetCatalog::Default() {
    // The search runs once, on the first call. A catalogue made here is never deleted, so the
    // returned reference stays valid.
    static PopupAssetCatalog& catalog = [&]() -> PopupAssetCatalog& {
        auto* found = AssetCatalog::Instance().Find<PopupAssetCatalog>("PopupAssetCatalog");
        return found ? *found : *new PopupAssetCatalog();
    }();
    // Stands outside the static initialiser, so every call checks the entries and fills again any
    // that have become empty since.
    AddMissing(catalog);
    return catalog;
}

void PopupAssetCatalog::Describe(Record<PopupAssetCatalog>& record) {
    using Self = PopupAssetCatalog;
    record.Fields<&Self::TouchBlockTranslucent, &Self::TouchBlockTransparent, &Self::TouchBlockGradient,
                  &Self::CommonPopupTemplate, &Self::CommonLargePopupTemplate>();
}

}
