/*
 * Shows a building either live on a stage of its own or as a still picture from BuildingPictures.
 * For buildings and blueprints HasOwnStage decides which at each load; custom structures and scene
 * objects go to the stage in any case. GetStage lets go of the still picture, so only one of the
 * two is shown. Loads on a stage also set _maxAltitudeDelta, the height by which the slider can
 * raise the camera.
 */
#include "Game/Previews/Buildings/BuildingPreviewImage.h"

#include <algorithm>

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
    // The value is a share of the building's height: 0.5 at a height of 40 raises the view by 20.
    GetStage().MoveCameraYOffset(_maxAltitudeDelta * value);
    if (_slideSound) _slideSound->HandleSlideEvent(value);
}

RenderTexture& BuildingPreviewImage::SetupStage(PreviewStage& stage, Vector2Int size) {
    if (_overrideStageLocalPosition) stage.GetTransform().SetLocalPosition(*_overrideStageLocalPosition);
    // Without an override the stage gets null and keeps the settings it has.
    return dynamic_cast<BuildingPreviewStage&>(stage).Setup(size, _option, _settingsOverride.Get(),
                                                            SizeMultiplier(size));
}

std::optional<float> BuildingPreviewImage::SizeMultiplier(Vector2Int size) const {
    const auto height = static_cast<float>(size.y);
    // A texture height of 256 in a picture 512 high gives 0.5, and the building is drawn half as
    // large.
    if (_overrideTextureSize) return static_cast<float>(_textureSize.y) / height;
    // Buildings would be cut off at the sides of a picture that is narrower.
    constexpr float narrowest = 1.1f;
    // A square picture gives 1 / 1.1, about 0.91. From 1.1 times as wide as high the result stays
    // at 1.
    return std::min(static_cast<float>(size.x) / height / narrowest, 1.0f);
}

BuildingPreviewStage& BuildingPreviewImage::GetStage() {
    // With _shownPicture empty, OnRectangleChanged no longer puts a still picture over the
    // stage's. Letting go of _picture allows BuildingPictures to drop it.
    _shownPicture.reset();
    _picture.reset();
    auto& stage = dynamic_cast<BuildingPreviewStage&>(Stage());
    if (_settingsOverride) stage.SetOverrideSetting(*_settingsOverride);
    return stage;
}

void BuildingPreviewImage::ShowPicture(const BuildingKey& buildingKey, const std::optional<StructureModel>& blueprint) {
    _shownPicture = {.BuildingKey = buildingKey, .Blueprint = blueprint, .Settings = _settingsOverride};
    // IsSnapshot is not passed on: TakePicture renders at once, so the shared stage needs no
    // countdown of frames.
    _shownPicture->Option = {.ActiveSegmentSkin = _option.ActiveSegmentSkin, .ActiveGround = _option.ActiveGround};
    UpdatePicture();
}

void BuildingPreviewImage::UpdatePicture() {
    _shownPicture->Size = RenderSize();
    _shownPicture->SizeMultiplier = SizeMultiplier(RenderSize());
    // The image below gets only a plain pointer. _picture is the share that makes the entry count
    // as held, so it must live as long as the texture is shown.
    _picture = _container->Resolve<BuildingPictures>().Get(*_shownPicture);
    GetComponent<RawImage>()->Texture = _picture.get();
}

void BuildingPreviewImage::OnRectangleChanged() {
    PreviewImage::OnRectangleChanged();
    // The size is part of what makes a picture the same, so a new rectangle asks for another
    // texture, blank until it is drawn.
    if (_shownPicture) UpdatePicture();
}

// Snapshots stand still.
void BuildingPreviewImage::ForceMoveCamera(Vector2 delta) {
    if (HasOwnStage()) PreviewImage::ForceMoveCamera(delta);
}

void BuildingPreviewImage::LoadBuilding(const BuildingKey& buildingKey, BuildingPreviewSettings* overrideSettings) {
    // Stays for later loads too. It has to be set first, since both ShowPicture and GetStage read
    // it.
    if (overrideSettings) _settingsOverride = *overrideSettings;
    if (!HasOwnStage()) return ShowPicture(buildingKey, {});
    _maxAltitudeDelta = _heightCalculator->Calculate(BuildingLevelKey(buildingKey, Level::One));
    GetStage().LoadBuilding(buildingKey, _maxAltitudeDelta);
}

void BuildingPreviewImage::LoadBlueprint(const StructureModel& structureModel, const BuildingKey& buildingKey,
                                         BuildingPreviewSettings* overrideSettings) {
    if (overrideSettings) _settingsOverride = *overrideSettings;
    if (!HasOwnStage()) return ShowPicture(buildingKey, structureModel);
    // Measured on the blueprint itself, whereas LoadBuilding asks for the height of the key at
    // level one.
    _maxAltitudeDelta = Model::SegmentRoughHeightCalculator::Calculate(structureModel);
    GetStage().LoadBlueprint(structureModel, buildingKey, _maxAltitudeDelta);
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
    using Self = BuildingPreviewImage;
    record.Extends<PreviewImage>();
    record.Fields<&Self::_settingsOverride, &Self::_option, &Self::_resolutionMultiplier, &Self::_slider,
                  &Self::_overrideTextureSize, &Self::_textureSize, &Self::_overrideStageLocalPosition>();
    record.Injects<&Self::_heightCalculator, &Self::_soundPlayer>();
}

namespace {

Component& MakeBuildingPreview(const PartPlan& plan) {
    auto& preview = AddPreviewView(plan).AddComponent<BuildingPreviewImage>();
    preview.Option().ActiveSegmentSkin = true;
    // Compact previews are stills and let touches through to what lies behind them. The others
    // turn by themselves.
    if (IsCompact(plan.Shape)) {
        preview.Option().IsSnapshot = true;
        preview.GetComponent<RawImage>()->RaycastTarget = false;
    } else {
        preview.Owner().AddComponent<PreviewSelfRotateBehaviour>();
    }
    return preview;
}

const RegisterComponent<BuildingPreviewImage> registeredBuildingPreviewImage;
const RegisterPartLook<BuildingPreviewImage> lookOfBuildingPreviewImage({PartPlace::Picture, &MakeBuildingPreview});

}

}
