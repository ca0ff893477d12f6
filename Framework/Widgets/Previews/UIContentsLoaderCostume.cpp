/*
 * Dresses a skeleton in an appearance and copies its renderers into a mesh view. A costume key is
 * first made into an appearance that wears only that item, and from there both ways of loading are
 * the same: dress, update the materials, collect the meshes, apply the view setting, draw. The
 * turning angle is worked out from a start time, which comes from a shared cache where there is
 * one, so that several previews can keep in step.
 */
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"

#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Rendering/SkinnedMeshRenderer.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Previews/CostumeIconRotationStartTimeCache.h"
#include "Framework/Widgets/Previews/Turntable.h"

namespace Nimb::Framework {

void UIContentsLoaderCostume::Construct(Optional<IPipoBaseSkeleton> skeleton) {
    // A skeleton set in the field goes before the injected one.
    if (!_pipoBaseSkeleton && skeleton) _pipoBaseSkeleton = *skeleton;
    if (!_meshRender) _meshRender = GetComponent<UIMeshRender>();
    // Turn counts from this angle with its sign changed: a setting of 30 degrees starts the
    // turning at -30.
    _startRotY = -(_meshRenderSetting ? _meshRenderSetting->EulerAngle.y : _meshRender->EulerAngle.y);
}

void UIContentsLoaderCostume::LoadContents(CostumeItemKey key, std::optional<PipoFashionKey> hairColor) {
    // Only a costume key has a grade to show. Loading a whole appearance leaves the controller in
    // its last state.
    if (_gradeFSMController) {
        _gradeFSMController->SetStateWithoutTransition(static_cast<int>((*_costumeItemTable)[key].Grade));
    }
    LoadContents(_appearances->GenerateOnlyOnePartsAppearance(key, hairColor));
}

void UIContentsLoaderCostume::LoadContents(const PipoAppearance& appearance) {
    if (_isRotate) RefreshRotateStartTime();
    // The view lets go of its entries before the materials that they use are destroyed.
    _meshRender->ClearMeshAndMaterials();
    _materials.clear();
    _meshRender->SetColor(Color::White);
    _appearances->ApplyAppearance(*_pipoBaseSkeleton, appearance);
    // Has to come between dressing and collecting, as the materials are copied from the renderers
    // in the state they are in then.
    _pipoBaseSkeleton->UpdateRendererByMaterialSet();
    AddRenderersOfSkeleton();
    ApplySettingFor(appearance);
    _meshRender->ForceRender();
    Turn();
}

// As they rest: icons show no pose.
void UIContentsLoaderCostume::AddRenderersOfSkeleton() {
    const SceneObject& root = _pipoBaseSkeleton->Root();
    // Takes out the place, turn and size of the root, so the hidden Pipo can stand anywhere in the
    // scene without shifting the picture.
    const Matrix4x4 toModel = root.GetTransform().WorldToLocalMatrix();
    for (const Renderer* renderer : root.GetComponentsInChildren<Renderer>()) {
        const auto* skinned = dynamic_cast<const SkinnedMeshRenderer*>(renderer);
        const auto* filter = renderer->GetComponent<MeshFilter>();
        // A skinned renderer carries its mesh itself, others have it in a MeshFilter beside them.
        // A renderer with neither, or without a material, is passed over.
        Mesh* mesh = skinned ? skinned->SharedMesh.Get() : filter ? filter->SharedMesh.Get() : nullptr;
        const Material* material = renderer->SharedMaterial();
        if (!mesh || !material) continue;
        _meshRender->AddMeshAndMaterial(*mesh, CopyOf(*material),
                                        toModel * renderer->GetTransform().LocalToWorldMatrix());
    }
}

Material& UIContentsLoaderCostume::CopyOf(const Material& worn) {
    // The list holds owners rather than the materials themselves, so the reference handed out
    // stays good while the list grows.
    return *_materials.emplace_back(MakeOwned<Material>(worn));
}

void UIContentsLoaderCostume::ApplySettingFor(const PipoAppearance& appearance) {
    // A fixed setting wins over those of the costume's parts.
    if (_meshRenderSetting) return SetMeshRenderSetting(*_meshRenderSetting);
    // Parts that belong to no costume item are skipped. When several do belong to one, each
    // overwrites the setting before it and the last stays.
    for (const PipoFashionKey key : appearance.GetEquipFashionKeys()) {
        if (!_costumeItemTable->FashionKeyToCostumeItemKey(key)) continue;
        SetMeshRenderSetting((*_pipoFashionPartTable)[key].PreviewSlotPreset);
    }
}

// Unlike the two overloads below, this one does not ask for a fixed setting. What it sets lasts
// until the next loading applies a setting again.
void UIContentsLoaderCostume::SetMeshRenderSetting(const CostumeMeshRenderSetting& setting) {
    _meshRender->Position = setting.Position;
    _meshRender->EulerAngle = setting.EulerAngle;
    _meshRender->ViewAngle = setting.ViewAngle;
    _meshRender->Scale = setting.Scale;
    _startRotY = -setting.EulerAngle.y;
    // Puts the turning angle back at once, since the setting has just overwritten it.
    Turn();
}

void UIContentsLoaderCostume::SetMeshRenderSetting(const std::string& presetName) {
    if (_meshRenderSetting || !_costumeMeshRenderPresetSettingCatalog) return;
    SetMeshRenderSetting(_costumeMeshRenderPresetSettingCatalog->GetSetting(presetName));
}

void UIContentsLoaderCostume::SetMeshRenderSetting(PipoFashionPartType part) {
    if (_meshRenderSetting || !_costumeMeshRenderSettingCatalog) return;
    SetMeshRenderSetting(_costumeMeshRenderSettingCatalog->GetSetting(part));
}

void UIContentsLoaderCostume::RefreshRotateStartTime() {
    // The time is copied. After a reset of the cache, a preview keeps its old start until this is
    // called again.
    _rotateStartTime = _costumeRotateStartTime ? _costumeRotateStartTime->Time : Time::Now();
}

void UIContentsLoaderCostume::Turn() {
    if (!_isRotate) return;
    // Counted from the start time rather than added up by frame, so previews with equal start
    // times and angles agree even if one was loaded later. At -60 degrees a second, 0.3 s after
    // the start gives -18 from the start angle.
    const double angle = _startRotY + _meshRotateSpeed * (Time::Now() - _rotateStartTime);
    _meshRender->EulerAngle.y = static_cast<float>(angle);
}

void UIContentsLoaderCostume::Describe(ComponentRecord<UIContentsLoaderCostume>& record) {
    using Self = UIContentsLoaderCostume;
    record.Fields<&Self::_meshRender>();
    record.Field<&Self::_meshRenderSetting>().With(LeftOut());
    record.Fields<&Self::_pipoBaseSkeleton, &Self::_gradeFSMController, &Self::_isRotate, &Self::_meshRotateSpeed,
                  &Self::_costumeMeshRenderSettingCatalog, &Self::_costumeMeshRenderPresetSettingCatalog>();
    record.Injects<&Self::_costumeItemTable, &Self::_pipoFashionPartTable, &Self::_appearances,
                   &Self::_costumeRotateStartTime>();
    record.Construct(&Self::Construct);
}

// A class of its own because the loader names it as a friend, which lets it set the private
// fields.
class CostumePreviewBuilder {
public:
    static Component& Add(const PartPlan& plan) {
        UIMeshRender& view = AddMeshView(plan.Name, plan.Parent);
        auto& preview = view.Owner().AddComponent<UIContentsLoaderCostume>();
        preview._meshRender = view;
        preview._isRotate = true;
        // Pipos are smaller than blocks.
        view.Scale = Vector3::One * 0.4f;
        view.Position = {0, -0.75f, 0};
        return preview;
    }
};

namespace {
const RegisterComponent<UIContentsLoaderCostume> registeredUIContentsLoaderCostume;
const RegisterPartLook<UIContentsLoaderCostume> lookOfUIContentsLoaderCostume({PartPlace::Picture,
                                                                               &CostumePreviewBuilder::Add});
}

}
