#pragma once

#include <optional>

#include "Base/Interface/UIMeshRender.h"
#include "Base/Records/PipoAppearance.h"
#include "Base/Scenes/CostumeMeshRenderSetting.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Rendering/Material.h"
#include "Framework/Widgets/Previews/PipoServices.h"

namespace Nimb::Framework {

// A preview of a Pipo's looks, or of a single costume, which a hidden Pipo wears.
class UIContentsLoaderCostume : public Component {
public:
    void LoadContents(CostumeItemKey key, std::optional<PipoFashionKey> hairColor = std::nullopt);
    void LoadContents(const PipoAppearance& appearance);

    void SetMeshRenderSetting(const CostumeMeshRenderSetting& setting);
    // These two do nothing where the setting is fixed. They throw a KeyNotFoundException for an unknown one.
    void SetMeshRenderSetting(const std::string& presetName);
    void SetMeshRenderSetting(PipoFashionPartType part);
    void RefreshRotateStartTime();

    void OnEnable() override { RefreshRotateStartTime(); }
    void OnUpdate() override { Turn(); }
    static void Describe(ComponentRecord<UIContentsLoaderCostume>& record);

private:
    friend class CostumePreviewBuilder;
    void Construct(Optional<IPipoBaseSkeleton> skeleton);
    void AddRenderersOfSkeleton();
    Material& CopyOf(const Material& worn);
    void ApplySettingFor(const PipoAppearance& appearance);
    void Turn();

    Handle<UIMeshRender> _meshRender;
    Handle<CostumeMeshRenderSetting> _meshRenderSetting;
    // That of the scene when it has none of its own.
    Handle<IPipoBaseSkeleton> _pipoBaseSkeleton;
    Handle<SimpleFSMController> _gradeFSMController;
    bool _isRotate = false;
    // Degrees in a second.
    float _meshRotateSpeed = -60;
    Handle<CostumeMeshRenderSettingCatalog> _costumeMeshRenderSettingCatalog;
    Handle<CostumeMeshRenderPresetSettingCatalog> _costumeMeshRenderPresetSettingCatalog;

    const CostumeItemTable* _costumeItemTable = nullptr;
    const PipoFashionPartTable* _pipoFashionPartTable = nullptr;
    IPipoAppearanceServiceCollection* _appearances = nullptr;
    Optional<CostumeIconRotationStartTimeCache> _costumeRotateStartTime;
    // The next picture dresses the same Pipo in its own colours.
    std::vector<Owned<Material>> _materials;
    float _startRotY = 0;
    double _rotateStartTime = 0;
};

}
