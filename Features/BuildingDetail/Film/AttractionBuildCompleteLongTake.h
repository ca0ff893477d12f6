#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingType.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Sound/SoundInstance.h"
#include "Features/BuildingDetail/Fwd.h"
#include "Game/Flows/Films/LongTake.h"

namespace Nimb::Game {

class AroundSimplePipoGroupBehaviour;
class AttractionBuildCompleteSoundCatalog;
class CutsceneReceiver;
class DayNightTimeProvider;
class FixedDayNightTimeBehaviour;
class LabelMarkerAsset;
class ResizableGroupBehaviour;

// How the attraction was built.
enum class AttractionBuildCompleteLongTakeType { New, Blueprint };

// A new attraction stands on a stage of its own, and appears when the player cuts the ribbon before it. The larger its
// reward is, the longer it is celebrated.
class AttractionBuildCompleteLongTake : public LongTake {
public:
    struct Attraction {
        const SegmentRecord& Segment;
        AttractionBuildCompleteLongTakeType Type{};
        AttractionTier Tier{};
        GreenEssence Gain;
        // In metres.
        float Height = 0;
    };

    // It stands in the first, and its shadow of what is to come in the second.
    Handle<Transform> AttractionRoot, AfterImageRoot;
    std::vector<Handle<AroundSimplePipoGroupBehaviour>> Crowds;
    // Where some stand who are near enough to have a face: friends of the player, and one of his Pipos.
    std::vector<Handle<Transform>> FanClubRoots;
    Handle<Transform> PerkPipo, Cosmo;
    // The crowd wears it.
    Owned<Material> CrowdMaterial;
    // Bright day, which comes and goes slowly.
    Handle<FixedDayNightTimeBehaviour> DayNightTime;

    void Init(const Attraction& attraction, const std::string& userName);
    // Until it is over, or skipped.
    Task<> PlayAsync();

    void HandleOnClickRibbonCutInteraction();
    void HandleOnClickSkip();
    // Called by the timeline as soon as the attraction is to be seen instead of the ribbon.
    void HandleShowAttraction() { _view = _flightView; }

    void OnLateUpdate() override;
    void OnDestroy() override { EndSounds(); }
    static void Describe(ComponentRecord<AttractionBuildCompleteLongTake>& record);

    // Long ones take two lines.
    static std::string WrapUserName(const std::string& userName);

private:
    int GetCurrentSoundIndex() const;
    void ShowAfterImage() const;
    void BlendDayNightTime() const;
    bool ConditionJumpPredicate(const std::vector<std::string>& arguments) const;
    void EndSounds();

    // Off until the film begins.
    Handle<SceneObject> _contentsRoot;
    Handle<ResizableGroupBehaviour> _resizableGroup;
    Handle<UIText> _userNameTextMesh, _gainText;
    Handle<UIBuildingNamePresenter> _buildingName;
    Handle<Canvas> _interface;
    Handle<SceneObject> _skipButton;
    Handle<Material> _afterImageMaterial;
    Handle<Game::CutsceneReceiver> _cutsceneReceiver;
    std::shared_ptr<LabelMarkerAsset> _ribbonIdleEndLabelMarker;
    // Where the camera is before the ribbon, and where it flies around the attraction.
    Handle<Transform> _approachView, _flightView;
    // As large as the attraction.
    Handle<Transform> _flight;
    Handle<AttractionBuildCompleteSoundCatalog> _soundCatalog;
    Named<Engine::Camera, "UICamera"> _interfaceCamera;
    DayNightTimeProvider* _dayNightTimeProvider = nullptr;
    Framework::SoundPlayer* _soundPlayer = nullptr;
    Framework::GameBgmPlayer* _gameBgmPlayer = nullptr;

    AttractionBuildCompleteLongTakeType _type{};
    AttractionTier _attractionTier{};
    Handle<Transform> _view;
    Subscription _music;
    SoundInstance _longSfxInstance;
};

}
