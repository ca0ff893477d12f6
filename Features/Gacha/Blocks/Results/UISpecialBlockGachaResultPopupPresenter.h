#pragma once

#include "Data/Tables/BlockGrade.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Timelines/Director.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaResult.h"
#include "Features/Gacha/Blocks/Results/SpecialBlockGachaResultCellSignals.h"
#include "Features/Gacha/Fwd.h"
#include "World/Cutscenes/CutsceneMarkers.h"

namespace Nimb::Framework {
class UIElementToggleGroupActive;
}

namespace Nimb::Game {

class BlockMileageGainFlow;
class UIMembershipBonusBlockMileageEffectPresenter;
class UISpecialBlockGachaGradeOnlyBadgePresenter;

// Boxes fall in, the lowest grade first. A tap opens them, each further tap hurries to the next, and a button shows all
// at once. In the end the player can draw again; then the same popup shows the next result.
class UISpecialBlockGachaResultPopupPresenter : public Component {
public:
    enum class State {
        // The boxes are closed.
        Entry,
        BeOpening,
        Finished
    };

    void LoadContents(SpecialBlockGachaResult result, SpecialBlockGachaDraw draw);
    // Before the next result.
    void Reset();
    // True when the player wants another draw, false when the popup goes.
    Task<bool> WaitForResult() const { return _answer.GetTask(); }
    // Nothing came of his wish.
    void AskRetryAgain() { _answer = {}; }

    void HandleOnClickGachaButton();
    void HandleOnClickSkipButton();
    void HandleOnTouchScreen();
    // Everything is there to see.
    void SetFinishState();
    // The player has seen what his membership adds.
    void ContinueMembershipBonusVeskMileageGainFlow() { _bonusSeen.TrySetResult(); }

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UISpecialBlockGachaResultPopupPresenter>& record);

private:
    using CellAction = SpecialBlockGachaResultCellSignalAsset::ActionType;

    void Construct(TransactionNotifier& notifier);
    std::vector<BlockGrade> GetGrades() const;
    void LoadCells();
    void StartTimeline();
    void RefreshGachaButton();
    void HandlePhase(PhaseType phase);
    void HandleCellSignal(CellAction action, int index);

    // The boxes in the order in which they fall in.
    std::vector<int> GetAppearanceOrder() const;
    float GetDelayBefore(BlockGrade grade) const;
    Task<> AppearAsync(CancellationToken token);
    Task<> OpenCellAsync(int index, CancellationToken token);
    void HandleOpened(int index);
    Task<> AnnounceAsync(BlockKeyAndAmount block);
    void NoticeNewBlocks() const;

    Handle<Director> _mainTimeline;
    Handle<CutsceneReceiver> _cutsceneReceiver;
    Handle<SpecialBlockGachaResultCellSignalReceiver> _cellSignalReceiver;
    Handle<TrackMuteBehaviour> _trackMuteBehaviour;
    // In the order of the result.
    std::vector<Handle<UISpecialBlockGachaResultCellPresenter>> _cells;
    Handle<SpecialBlockGachaFullBoxPreviewStage> _fullBoxPreviewStage;
    // That the box is bound to.
    std::string _fullBoxTrackName;
    std::shared_ptr<LabelMarkerAsset> _skipLabel;
    // Where each box is opened.
    std::vector<std::shared_ptr<LabelMarkerAsset>> _skipOpeningToLabel;
    Handle<Framework::UIElementToggleGroupActive> _gachaButtonToggle;
    Handle<UISpecialBlockGachaPriceInfoPresenter> _priceInfo;
    Handle<CanvasGroup> _buttonCanvasGroup, _topCurrencyCanvasGroup;
    Handle<UISpecialBlockGachaGradeOnlyBadgePresenter> _gradeOnlyBadge;
    Handle<UIMembershipBonusBlockMileageEffectPresenter> _membershipBonusEffect;
    // In seconds.
    float _gainEffectMoveDelay = 0.3f, _gainEffectSimulationSpeed = 1;
    float _delayBetweenSameGradeBlock = 0.2f;
    float _delayOfAppearanceSGrade = 0.2f, _delayOfAppearanceAGrade = 0.2f, _delayOfAppearanceBCGrade = 0.2f;

    const SpecialBlockGachaMachineTable* _machines = nullptr;
    const BlockDetailTable* _blocks = nullptr;
    const CollectingBookGroupMemberSetTable* _collectingBookMembers = nullptr;
    const SpecialBlockGachaPriceModelFactory* _prices = nullptr;
    const TextRepo* _textRepo = nullptr;
    UnlockBlockPopupOpener* _unlockBlockPopupOpener = nullptr;
    Framework::UINoticeOpener* _noticeOpener = nullptr;
    BlockMileageGainFlow* _mileageGains = nullptr;

    std::optional<SpecialBlockGachaResult> _result;
    SpecialBlockGachaDraw _draw = SpecialBlockGachaDraw::Usual;
    State _currentState = State::Entry;
    bool _areBoxesComing = false;
    std::optional<int> _currentOpeningCellIndex;
    int _lastSeenOpenedCellIndex = -1;
    std::unordered_set<BlockKey> _hasSeenUnlockPopupBlockKeys;
    CancellationSource _appearCellCts, _openingCellCts;
    CompletionSource<bool> _answer;
    CompletionSource<> _bonusSeen;
    Subscriptions _subscriptions;
};

}
