#include "Game/Previews/Buildings/BuildingPreviewImage.h"

#include "Base/Types/LevelKeys.h"
#include "Engine/Records/ValueForms.h"
#include "Framework/Sound/SoundPlayBehaviours.h"
#include "Game/Previews/Stages/PreviewSelfRotateBehaviour.h"
#include "Game/Previews/Stages/PreviewView.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"

namespace Nimb::Game {

BuildingPreviewImage::BuildingPreviewImage() = default;
BuildingPreviewImage::~BuildingPreviewImage() = default;

void BuildingPreviewImage::OnAwake() {
    PreviewImage::OnAwake();
    if (!_slider) return;
    constexpr float soundThreshold = 0.05f;
    if (_soundPlayer) _slideSound = MakeOwned<Framework::SlideSoundPlayer>(*_soundPlayer, soundThreshold);
    _slider->OnValueChanged.AddListener(*this, &BuildingPreviewImage::HandleOnSlide);
}

void BuildingPreviewImage::HandleOnSlide(float value) {
    GetStage().MoveCameraYOffset(_maxAltitudeDelta * value);
    if (_slideSound) _slideSound->HandleSlideEvent(value);
}

RenderTexture& BuildingPreviewImage::SetupStage(PreviewStage& stage, Vector2Int size) {
    if (_overrideStageLocalPosition) stage.GetTransform().SetLocalPosition(*_overrideStageLocalPosition);
    std::optional<float> sizeMultiplier;
    if (_overrideTextureSize) sizeMultiplier = static_cast<float>(_textureSize.y) / static_cast<float>(size.y);
    return dynamic_cast<BuildingPreviewStage&>(stage).Setup(size, _option, _settingsOverride.Get(), sizeMultiplier);
}

BuildingPreviewStage& BuildingPreviewImage::GetStage(BuildingPreviewSettings* overrideSettings) {
    BuildingPreviewStage& stage = GetStage();
    if (overrideSettings) stage.SetOverrideSetting(*overrideSettings);
    return stage;
}

void BuildingPreviewImage::LoadBuilding(const BuildingKey& buildingKey, BuildingPreviewSettings* overrideSettings) {
    _maxAltitudeDelta = _heightCalculator->Calculate(BuildingLevelKey(buildingKey, Level::One));
    GetStage(overrideSettings).LoadBuilding(buildingKey, _maxAltitudeDelta);
}

void BuildingPreviewImage::LoadBlueprint(const StructureModel& structureModel, const BuildingKey& buildingKey,
                                         BuildingPreviewSettings* overrideSettings) {
    _maxAltitudeDelta = Model::SegmentRoughHeightCalculator::Calculate(structureModel);
    GetStage(overrideSettings).LoadBlueprint(structureModel, buildingKey, _maxAltitudeDelta);
}

SceneObject& BuildingPreviewImage::LoadCustomStructure(const MeshCombineResult& meshCombineResult, const UChunk2& size,
                                                       float maxHeight) {
    _maxAltitudeDelta = maxHeight;
    return GetStage().LoadCustomStructure(meshCombineResult, size, maxHeight);
}

SceneObject& BuildingPreviewImage::LoadSceneObject(SceneObject& buildingObject, const BuildingKey& buildingKey,
                                                   float maxHeight) {
    _maxAltitudeDelta = maxHeight;
    return GetStage().LoadSceneObject(buildingObject, buildingKey, maxHeight);
}

void BuildingPreviewImage::Describe(ComponentRecord<BuildingPreviewImage>& record) {
    record.Extends<PreviewImage>();
    record.Field<&BuildingPreviewImage::_settingsOverride>();
    record.Field<&BuildingPreviewImage::_option>();
    record.Field<&BuildingPreviewImage::_resolutionMultiplier>();
    record.Field<&BuildingPreviewImage::_slider>();
    record.Field<&BuildingPreviewImage::_overrideTextureSize>();
    record.Field<&BuildingPreviewImage::_textureSize>();
    record.Field<&BuildingPreviewImage::_overrideStageLocalPosition>();
    record.Inject(&BuildingPreviewImage::_heightCalculator);
    record.Inject(&BuildingPreviewImage::_soundPlayer);
}

namespace {

Component& MakeBuildingPreview(const PartPlan& plan) {
    auto& preview = AddPreviewView(plan).AddComponent<BuildingPreviewImage>();
    preview.Owner().AddComponent<PreviewSelfRotateBehaviour>();
    preview.Option().ActiveSegmentSkin = true;
    return preview;
}

const RegisterComponent<BuildingPreviewImage> registeredBuildingPreviewImage;
const RegisterPartLook<BuildingPreviewImage> lookOfBuildingPreviewImage({PartPlace::Picture, &MakeBuildingPreview});

}

}
