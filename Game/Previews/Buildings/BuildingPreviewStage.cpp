/*
 * Places a building under _contentRoot and draws it with the stage's camera into a texture. Each
 * load calls Prepare, which clears the old content, sets up the camera and lays the ground, and
 * then hands the new content to Adopt. The camera's callbacks switch the content on just before it
 * draws and off again afterwards. For snapshots, StopCameraAsync turns the camera off after a few
 * frames, and each load or change of size starts that count again.
 */
#include "Game/Previews/Buildings/BuildingPreviewStage.h"

#include <cmath>

#include "Base/Types/BuildingType.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Structures/BuildingTemplateCachedLoader.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Assets/BuildingTemplateLoader.h"
#include "World/Catalogs/SegmentSkins.h"
#include "World/Graphics/PostProcess/PostProcessApplier.h"
#include "World/Meshes/StructureMeshCombiner.h"
#include "World/Meshes/StructureMeshCombinerUtils.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger buildingPreviewStageLogger("BuildingPreviewStage");
const RegisterComponent<BuildingPreviewStage> registeredBuildingPreviewStage;
constexpr int snapshotFrames = 3;

// From the middle of the stage to the corner at which a building begins.
Vector3 ToCorner(const UChunk2& size) {
    const Vector2Int chunks = size.Untype();
    // The stage is centred on the plot, while blocks count from its corner. With m metres to a
    // chunk, a plot of 2 by 4 chunks gives (-m, 0, -2m).
    return Vector3(static_cast<float>(chunks.x), 0, static_cast<float>(chunks.y)) * (-MetersPerChunk / 2.0f);
}

}

RenderTexture& BuildingPreviewStage::Setup(Vector2Int renderSize, const BuildingPreviewOption& option,
                                           BuildingPreviewSettings* overrideSettings,
                                           std::optional<float> sizeMultiplier) {
    if (overrideSettings) SetOverrideSetting(*overrideSettings);
    // Both are stored before the rest, since FitToSize reads the multiplier and SetSize the
    // option.
    _option = option;
    _sizeMultiplier = sizeMultiplier;
    // What is shown already keeps its zoom.
    if (const float zoom = _cameraFieldOfViewOfSettings / _camera->FieldOfView; zoom > 0) {
        _cameraFieldOfViewOfSettings = FitToSize(_fieldOfView);
        _camera->FieldOfView = _cameraFieldOfViewOfSettings / zoom;
    }
    return SetSize(renderSize);
}

RenderTexture& BuildingPreviewStage::SetSize(Vector2Int size) {
    RenderTexture& texture = PreviewStage::SetSize(size);
    _camera->TargetTexture = texture;
    // A still picture is drawn anew.
    if (_option.IsSnapshot) {
        // An earlier countdown may have turned the camera off. StopCameraAsync waits until it is
        // on, so without this nothing would be drawn and the count would not begin.
        _camera->SetEnabled(true);
        CaptureForFrame(snapshotFrames);
    }
    return texture;
}

void BuildingPreviewStage::OnAwake() {
    auto& receiver = _camera->Owner().AddComponent<CameraCallbackReceiver>();
    _cameraCallbacks += receiver.OnCameraPreCull.Subscribe([this] { ShowContent(); });
    _cameraCallbacks += receiver.OnCameraPostRender.Subscribe([this] { HideContent(); });
    if (_ground) PreviewStage::Adopt(*_ground);
    // Hidden from the start, until the camera first draws.
    HideContent();
}

void BuildingPreviewStage::ShowContent() {
    // Before culling is the last moment at which what is switched on still gets into this picture.
    _contentRoot->Owner().SetActive(true);
    if (_ground) _ground->SetActive(_option.ActiveGround);
    if (_segmentSkin) _segmentSkin->RenderExplicitly(_camera.Get());
}

void BuildingPreviewStage::HideContent() {
    // Between its own renders the content is off, so that other cameras do not draw it.
    _contentRoot->Owner().SetActive(false);
    if (_ground) _ground->SetActive(false);
}

void BuildingPreviewStage::LoadBuilding(const BuildingKey& key, float height) {
    const Data::BuildingInfo& row = (*_buildingTable)[key];
    Prepare(_settings->Get(row.Size(), key, height), row.SegmentSkinKeyOrDefault(), row.Size());
    // A finished template comes first, then a structure combined from its blocks. An attraction
    // that has neither leaves a bare plot without an error.
    if (const SceneObject* original = FindTemplate(key)) {
        Adopt(Templates::Instantiate(*original, _contentRoot.Get(), *_container));
    } else if (const auto* building = _buildingTemplateLoader->TryLoad({key, Level::One})) {
        LoadStructure(building->Structure, building->Size);
    } else if (!BuildingKeyUtils::IsAttraction(key)) {
        buildingPreviewStageLogger.Error(this, "불러올 수 있는 건축물이 없습니다.");
    }
}

const SceneObject* BuildingPreviewStage::FindTemplate(const BuildingKey& key) const {
    const SceneObject* found = nullptr;
    if (BuildingKeyUtils::IsAttraction(key)) found = _attractionBuildingPreviewTemplateLoader->TryLoad(key);
    // Attractions without a preview template of their own fall back to the common one for level
    // one.
    return found ? found : _buildingTemplateAssetLoader->TryLoad({key, Level::One});
}

void BuildingPreviewStage::LoadBlueprint(const StructureModel& model, const BuildingKey& key, float height) {
    const Data::BuildingInfo& row = (*_buildingTable)[key];
    // Camera and plot follow the size in the table, not the extent of the blueprint.
    Prepare(_settings->Get(row.Size(), key, height), row.SegmentSkinKeyOrDefault(), row.Size());
    LoadStructure(model, row.Size());
}

SceneObject& BuildingPreviewStage::LoadCustomStructure(const MeshCombineResult& result, const UChunk2& size,
                                                       float height) {
    // There is no key here, so neither a building's own camera setting nor its own ground can
    // apply.
    Prepare(_settings->Get(size, height), SegmentSkinKey::Default, size);
    SceneObject& structure = SceneObject::Create({}, _contentRoot.Get());
    StructureMeshCombinerUtils::Instantiate(result, structure.GetTransform());
    structure.GetTransform().SetLocalPosition(ToCorner(size));
    Adopt(structure);
    return structure;
}

SceneObject& BuildingPreviewStage::LoadSceneObject(SceneObject& object, const BuildingKey& key, float height) {
    const Data::BuildingInfo& row = (*_buildingTable)[key];
    Transform& place = object.GetTransform();
    // It may stand here already.
    place.SetParent(nullptr, Keep::WorldPlace);
    // The object has to be out of the root by now, or Prepare would remove it together with the
    // old content.
    Prepare(_settings->Get(row.Size(), height), row.SegmentSkinKeyOrDefault(), row.Size());
    // Position and scale are overwritten right after, so of its place in the world only the
    // rotation is kept.
    place.SetParent(_contentRoot.Get(), Keep::WorldPlace);
    place.SetLocalPosition(ToCorner(row.Size()));
    place.SetLocalScale(Vector3::One);
    Adopt(object);
    return object;
}

void BuildingPreviewStage::LoadStructure(const StructureModel& model, const UChunk2& size) {
    SceneObject& structure =
        StructureMeshCombinerUtils::CreateSceneObject(*_combiner, model.Blocks(), *_contentRoot, {});
    structure.GetTransform().SetLocalPosition(ToCorner(size));
    Adopt(structure);
}

void BuildingPreviewStage::Prepare(const CameraSettingBySegmentSize& setting, const SegmentSkinKey& skinKey,
                                   const UChunk2& size) {
    // The old ground lasts until the frame ends, so _segmentSkin is cleared by hand. Otherwise
    // ShowContent would go on drawing it, even when the option for it is now off.
    RemoveContent();
    // Until the end of the frame it is still there.
    _segmentSkin = nullptr;
    SetupCamera(setting);
    // A ground named in the settings goes before the one of the building.
    if (_option.ActiveSegmentSkin) SetupSegmentSkin(_settings->GetOverrideSegmentSkinKey().value_or(skinKey), size);
    // The content is added after this, but in the same call, and the count only moves on with
    // later frames.
    if (_option.IsSnapshot) CaptureForFrame(snapshotFrames);
}

void BuildingPreviewStage::SetupSegmentSkin(SegmentSkinKey key, const UChunk2& size) {
    // Without a world around it, lawn ends softly.
    if (key == SegmentSkinKey("SegmentSkin_Grass_Catalog")) key = SegmentSkinKey("SegmentSkin_GrassAlpha_Catalog");
    _segmentSkin = SegmentSkinUtils::Instantiate((*_segmentSkinCatalogRepo)[key], size, _contentRoot.Get());
    _segmentSkin->GetTransform().SetLocalPosition(ToCorner(size));
    // Cameras choose by layer what they draw, so the ground has to share that of the root.
    _segmentSkin->Owner().Layer = _contentRoot->Owner().Layer;
    if (_segmentSkin->Material) _segmentSkin->Material = OwnMaterial(*_segmentSkin->Material);
    // Empty plots have nothing else on them.
    ApplyLight();
}

void BuildingPreviewStage::Adopt(SceneObject& content) {
    PreviewStage::Adopt(content);
    ApplyLight();
}

void BuildingPreviewStage::HandleMissingMaterial(const Renderer& renderer) const {
    buildingPreviewStageLogger.Error(&renderer, "MeshRenderer 에 지정된 매터리얼이 없습니다.");
}

float BuildingPreviewStage::FitToSize(float fieldOfView) const {
    // The multiplier scales the visible height, not the angle, hence the way through the tangent.
    // With 14 degrees and 0.5, the half height goes from 0.123 to 0.246, which gives about 27.6
    // degrees, and the building fills half as much of the picture. Without a multiplier the angle
    // stays the same.
    const float halfHeight = std::tan(fieldOfView * DegreesToRadians / 2) / _sizeMultiplier.value_or(1);
    return 2 * std::atan(halfHeight) * RadiansToDegrees;
}

void BuildingPreviewStage::SetupCamera(const CameraSettingBySegmentSize& setting) {
    // TakePicture or a finished countdown may have left it off.
    _camera->SetEnabled(true);
    _focusHeight = setting.FocusHeight;
    _cameraTransform->GetTransform().SetLocalPosition({0, _focusHeight, 0});
    _cameraTransform->GetTransform().SetLocalRotation(_settings->DefaultRotation());
    _fieldOfView = setting.FieldOfView;
    _cameraFieldOfViewOfSettings = FitToSize(_fieldOfView);
    _camera->FieldOfView = _cameraFieldOfViewOfSettings;
    // The offset grows with the distance and so looks the same from near and far: 0.1 at a
    // distance of 120 is 12 to the side.
    const Vector2 offset = setting.CenterOffset * setting.CameraDistance;
    _camera->GetTransform().SetLocalPosition({offset.x, offset.y, -setting.CameraDistance});
    // Seen from so far away, depth would be too coarse for what lies on the ground.
    _camera->NearClipPlane = setting.CameraDistance / 2;
    UpdateFarClipPlane();
}

void BuildingPreviewStage::ZoomCamera(float value) {
    // Starts from the field of view of the settings, not the current one, so repeated calls do not
    // add up. The value has to be above zero, since it is a divisor twice.
    _camera->FieldOfView = _cameraFieldOfViewOfSettings / value;
    // Nearer, the view goes down to the building's foot.
    const float height = _cameraTransform->GetTransform().LocalPosition().y;
    // At a height of 4, a value of 1 gives 0, 2 gives -2 and 4 gives -3; it nears -4, the ground,
    // without reaching it. The first argument is the distance that SetupCamera has set.
    _cameraTransform->SetPosition(-_camera->GetTransform().LocalPosition().z, height / value - height);
    UpdateFarClipPlane();
}

void BuildingPreviewStage::MoveCameraYOffset(float y) {
    Transform& pivot = _cameraTransform->GetTransform();
    const Vector3 position = pivot.LocalPosition();
    // Counted from the focus height and not from the current position, so that a slider can send
    // its value again and again.
    pivot.SetLocalPosition({position.x, _focusHeight + y, position.z});
    UpdateFarClipPlane();
}

void BuildingPreviewStage::CaptureForFrame(int duration) {
    // An older countdown would turn the camera off in the middle of the new one. The new count
    // needs a fresh source, since the token of a cancelled one would end it at once.
    _snapShotDelayTask.CancelAndDispose();
    _snapShotDelayTask = {};
    StopCameraAsync(duration, _snapShotDelayTask.Token());
}

void BuildingPreviewStage::TakePicture(RenderTexture& picture) {
    // Draws within this call, so the picture is complete when it is copied.
    _camera->Render();
    // SetupCamera has turned the camera on for this one picture; left on, it would draw again in
    // each frame.
    _camera->SetEnabled(false);
    // Copied, because the next picture is drawn into the same texture of the stage.
    Graphics::Blit(_renderTexture.get(), &picture);
}

Task<> BuildingPreviewStage::StopCameraAsync(int frameCount, CancellationToken token) {
    // The count begins only once the camera can draw. A count of 0 turns it off right then.
    co_await WaitUntil([this] { return _camera->IsActiveAndEnabled(); }, token);
    while (frameCount > 0) {
        co_await NextFrame();
        // NextFrame is not given the token, so a cancelled count has to be stopped here, before it
        // can touch the camera.
        token.ThrowIfRequested();
        // Nothing is drawn while the picture is hidden.
        if (_camera->IsActiveAndEnabled()) --frameCount;
    }
    _camera->SetEnabled(false);
}

void BuildingPreviewOption::Describe(Record<BuildingPreviewOption>& record) {
    using Self = BuildingPreviewOption;
    record.Fields<&Self::ActiveSegmentSkin, &Self::ActiveGround, &Self::IsSnapshot>();
}

void BuildingPreviewStage::Describe(ComponentRecord<BuildingPreviewStage>& record) {
    using Self = BuildingPreviewStage;
    record.Extends<PreviewStage>();
    // Given by hand because the record's name for it differs from the member's. Stored data is
    // found under that name, so renaming the member must not change it.
    record.Field("_buildingRoot", &Self::_contentRoot);
    record.Fields<&Self::_ground, &Self::_settings>();
    record.Injects<&Self::_segmentSkinCatalogRepo, &Self::_buildingTable, &Self::_buildingTemplateAssetLoader,
                   &Self::_attractionBuildingPreviewTemplateLoader, &Self::_buildingTemplateLoader, &Self::_combiner,
                   &Self::_container>();
}

}
