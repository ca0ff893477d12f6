#pragma once

#include "Base/Records/RewardGroup.h"
#include "Base/Types/ShopTypes.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Timelines/Director.h"
#include "Game/Flows/Fwd.h"
#include "Game/Openers/Attractions.h"
#include "Game/Travel/Focus/SegmentFocusService.h"

namespace Nimb::Game {

class UIBuildingNamePresenter;

// What stands behind a finished building, and how it was built.
struct BuildCompleteContents {
    std::shared_ptr<SegmentRecord> Segment;
    RewardGroup Rewards;
    bool IsAttraction = false;
    bool AllowTouchClose = true;
    bool HideAttractionConfirm = false;
    bool HideBuildingType = false;
    bool IsRenovation = false;
};

// One line of what the building has earned.
struct RewardContainer {
    Handle<SceneObject> ContainerObject;
    Handle<UIText> Text;
    Handle<Transform> Icon;

    void Show(const std::optional<std::string>& amount) const;
    static void Describe(Record<RewardContainer>& record);
};

// Shows a building that was just finished, and lets what it has earned fly to the player's belongings.
class UIBuildCompletePopupPresenter : public Component {
public:
    enum class Result { Closed, Share };

    void LoadContents(const BuildCompleteContents& contents);
    // Also when the popup goes for another reason.
    Task<Result> WaitForResult() const { return _tcs.GetTask(); }

    void HandleBackKeyBehaviour() { _tcs.TrySetResult(Result::Closed); }
    void HandleOnClickShare();
    // Called by the entrance of the popup, which waits meanwhile.
    void HandleStartGainEffect();

    void OnDestroy() override;
    static void Describe(ComponentRecord<UIBuildCompletePopupPresenter>& record);

private:
    struct SpecialBlocks {
        int Count = 0;
        GreenEssence Worth;
    };

    void ShowParts(const BuildCompleteContents& contents) const;
    void ShowRewards() const;
    // What the special blocks of an attraction are worth, as a part of the reward.
    SpecialBlocks CountSpecialBlocks() const;

    GainPace EffectPace() const;
    UICurrencyType CurrenciesToShow() const;
    Task<> PlayGainEffectAsync(CancellationToken token);
    Task<> PlaySpecialBlocksAsync();
    Task<> RaiseGreenEssenceAsync();
    Task<> PlayGainsAsync(UICurrencyType currencies);

    float _effectMoveDelay = 0.05f;
    float _effectSimulationSpeed = 1.2f;
    float _greenEssenceChangeDuration = 2;
    Color _greenEssenceChangeColor{1, 0, 1, 1};
    RewardContainer _happinessPoint, _greenEssence, _veskMasterExp;
    Handle<UIText> _greenEssencePlusText;
    Handle<Framework::ICustomTween> _gePlusTweenTargetPosition, _gePlusTweenAlpha;
    Handle<RectTransform> _topCurrencyRoot;
    Handle<SceneObject> _attractionContainer, _attractionConfirm, _touchCloseButton, _messageContainerGo, _onlyPointGo,
        _rewardCenterBarGo, _happinessVeskMasterExpGroupGo, _rewardGroupGo, _bgForRewardGo, _rewardTitleTextGo;
    Handle<UIText> _categoryText;
    Handle<UIBuildingNamePresenter> _buildingName;
    // 0 for a new building, 1 for a renovated one.
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<RectTransform> _cameraFocusTargetRect;
    Handle<RectTransform> _specialBlockParticleStartPosition;
    Handle<Director> _timelineDirector, _timelineDirectorSpecialBlockReward;

    GainFlow* _gainFlow = nullptr;
    GainEffectPlayer* _gainEffectPlayer = nullptr;
    InterruptionLock* _interruptionLock = nullptr;
    Framework::TopCurrencyListOpener* _topCurrencyListOpener = nullptr;
    UITopLeftThumbOpener* _uiTopLeftThumbOpener = nullptr;
    ISegmentFocusService* _segmentFocusService = nullptr;
    const TextRepo* _textRepo = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;
    const BlockPieceSettings* _blockPieceSettings = nullptr;
    Framework::Alert* _alert = nullptr;
    Optional<IShareAttractionPopupOpener> _shareAttractionPopupOpener;

    std::shared_ptr<SegmentRecord> _segmentRecord;
    RewardGroup _rewardGroup;
    SpecialBlocks _specialBlocks;
    SegmentFocusLink _segmentFocusLink;
    CancellationSource _cts;
    CompletionSource<Result> _tcs;
};

}
