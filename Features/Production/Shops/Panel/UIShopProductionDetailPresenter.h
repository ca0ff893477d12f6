#pragma once

#include <functional>

#include "Base/Time/Scheduler.h"
#include "Base/Types/Flags.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Engine/Tweens/Tween.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Framework {
class UIElementTimerFill;
}

namespace Nimb::Game {

// What is shown anew.
enum class ShopProductionContents { Production = 0, FreshSummary = 1, MasteryInfo = 2, NewDot = 4 };

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::ShopProductionContents> = true;

namespace Nimb::Game {

enum class SummaryAge { Known, Fresh };

// What a shop has made and will make. Looks again by itself as soon as the next item is finished.
class UIShopProductionDetailPresenter : public Component {
public:
    using SummaryGetter = std::function<const ShopProductionSummary&(SummaryAge age)>;

    // The token ends what runs when the panel is closed.
    void Init(SummaryGetter summaryGetter, CancellationToken token);
    void LoadContents(ShopProductionContents contents);
    void Purge();

    void SetMasteryLevelText(Level level);
    void SetMasteryPointText(MasteryPoint points, bool withBonusMasteryPoint);
    void SetMasteryLevelNewDot(bool isShown) { _teamMasteryLevelNewDot->SetActive(isShown); }
    // Counts up to the new points.
    void PlayIncreaseTeamMasteryPoint(MasteryPoint target, bool existBonus);
    void PlayTopAnimator() { _topInfoAnimator->SetTrigger(_topInfoDecreaseSellingDurationTrigger); }

    void HandleOnClickCollectProductButton();
    // At the end of what plays when the team has risen.
    void HandleOnRefreshProductionContents() {
        LoadContents(ShopProductionContents::FreshSummary | ShopProductionContents::NewDot);
    }
    static void Describe(ComponentRecord<UIShopProductionDetailPresenter>& record);

private:
    void ShowNewDot(const ShopProductionSummary& summary, Level level);
    void ShowOutput(const ShopProductionSummary& summary);
    void ShowStore(const ShopProductionSummary& summary);
    void ShowProgress(const ShopProductionSummary& summary);
    void ScheduleRefresh(const ShopProductionSummary& summary);
    void ColorPoints(bool withBonus);
    void TellWhenCollectable(const ShopProductionSummary& summary);
    Task<> CollectAsync();

    // Its states are those of the production.
    Handle<Framework::SimpleFSMController> _productionStateFSM;
    Handle<Framework::SimpleFSMController> _masteryPointBackgroundColorFSMController;
    Handle<UIText> _teamMasteryLevelText, _teamMasteryPointText;
    Handle<SceneObject> _teamMasteryLevelNewDot;
    Handle<UIText> _produceBlockPiecePer24HourText, _bonusBlockPieceRatioText, _totalProduceTimeText;
    Handle<Framework::UIElementTimer> _remainProduceTimer;
    Handle<Framework::UIElementTimerFill> _progressGaugeBar;
    Handle<UIText> _accumulatedBlockPieceText, _maxBlockPieceText;
    Handle<Animator> _topInfoAnimator, _receiptAnimator;
    std::string _topInfoDecreaseSellingDurationTrigger = "Rise", _playReceiptAnimationTrigger = "Receipt";
    Color _normalTeamMasteryPointColor, _bonusTeamMasteryPointColor;
    // Where coins set out, and where the balance is shown that they fly to.
    Handle<RectTransform> _collectEffectAppearTransform, _topCurrencyTarget;

    Data::ShopTeamMasteryLevelRegistry* _shownLevels = nullptr;
    const ShopProductionSummarizeService* _summaries = nullptr;
    const TextRepo* _texts = nullptr;
    const TimeSpanFormatter* _times = nullptr;
    ShopDetailPanelServant* _servant = nullptr;
    Framework::Alert* _alert = nullptr;
    IScheduler* _scheduler = nullptr;
    const IClock* _clock = nullptr;
    Framework::ISoundPlayer* _sounds = nullptr;

    SummaryGetter _summaryGetter;
    CancellationToken _token;
    TimedCall _refresh{*this};
    MasteryPoint _displayTeamMasteryPoint;
    Tween _pointCount;
    OneFlow _collection;
};

}
