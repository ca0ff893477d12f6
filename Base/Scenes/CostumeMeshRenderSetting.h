/*
 * Keeps the placement, angles and scale for a costume picture as an asset, and finds such assets
 * by key. The lookup is a template, so that fashion parts and names can share it.
 */
#pragma once

#include <string>

#include "Base/Scenes/Fwd.h"
#include "Base/Types/PipoTypes.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Vector.h"
#include "Engine/Objects/EngineObject.h"

// How the pictures of costumes are taken.
namespace Nimb::Base {

struct CostumeMeshRenderSetting : Asset {
    Vector3 Position;
    Vector3 EulerAngle;
    Vector3 ViewAngle;
    // One leaves the size as it is when nothing else is set; a scale of zero would shrink things
    // to nothing.
    Vector3 Scale = Vector3::One;

    static void Describe(Record<CostumeMeshRenderSetting>& record);
};

template <class Key>
class CostumeMeshRenderSettings : public Asset {
public:
    // Throws a KeyNotFoundException.
    const CostumeMeshRenderSetting& GetSetting(const Key& key) const { return *_settings.At(key); }

    static void Describe(Record<CostumeMeshRenderSettings>& record);

private:
    // Refers to separate assets, so several keys can share one setting. Each entry needs an asset
    // behind it, because GetSetting dereferences the handle.
    Dictionary<Key, Handle<CostumeMeshRenderSetting>> _settings;
};

using CostumeMeshRenderSettingCatalog = CostumeMeshRenderSettings<PipoFashionPartType>;
// By the name of a zoom.
struct CostumeMeshRenderPresetSettingCatalog : CostumeMeshRenderSettings<std::string> {
    static void Describe(Record<CostumeMeshRenderPresetSettingCatalog>& record);
};

}
