/*
 * Gives widgets one shared set of settings, from the asset catalog or with default values.
 */
#include "Framework/Widgets/UICommonSettings.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Framework {

namespace {
const RegisterSettings<UICommonSettings> registeredUICommonSettings;
}

const UICommonSettings& UICommonSettings::Default() {
    // Decided at the first call and kept, so an asset that appears later is not picked up. The
    // fallback is never deleted, which keeps the reference valid.
    static const UICommonSettings& settings = []() -> const UICommonSettings& {
        const auto* found = AssetCatalog::Instance().Find<UICommonSettings>("UICommonSettings");
        return found ? *found : *new UICommonSettings();
    }();
    return settings;
}

void UICommonSettings::Describe(Record<UICommonSettings>& record) {
    record.Fields<&UICommonSettings::NotEnoughColor>();
}

}
