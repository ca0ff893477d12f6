#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "Base/Records/RewardPair.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/LevelKeys.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tweens/Tween.h"
#include "Features/LiveOps/Season/Fwd.h"

namespace Nimb::Game {

enum class SeasonPicture { Kept, Loaded };

// The head of the season: its picture and its name, and what the pass offers next. That is the pass itself, the next
// special reward, or what is paid again and again for more than the last level takes.
class UIVeskPassBannerPresenter : public Component {
public:
    void Init(std::function<void()> onClickPurchaseVeskPass,
              std::function<void(Level level)> onClickUnlockNextSpecialReward);
    bool IsEnabledMaxLevelRepeatReward() const;
    // Whether experience flies here instead of to the level.
    bool IsActivatedMaxLevelGainEffectTarget() const;

    void LoadContents(SeasonPicture picture);
    void LoadContentsWithAttentionAnimation();
    // Only what is beyond the last level is shown.
    void SetVeskPassExp(VeskPassExp exp);
    void SetVeskPassExpWithTween(VeskPassExp previous, VeskPassExp target);

    void HandleOnClickPurchaseVeskPassButton();
    void HandleOnClickUnlockNextSpecialRewardButton();
    // The attention animation calls it when nobody sees the change.
    void HandleOnRefresh();
    static void Describe(ComponentRecord<UIVeskPassBannerPresenter>& record);

private:
    enum class Offer { Pass, SpecialReward, RepeatReward };

    void ShowSpecialReward(Level level, const RewardPair& reward);
    void ShowRepeatReward();
    Task<> GoOnWithoutAnimationAsync();

    Handle<Animator> _animator;
    std::string _attentionTrigger;
    Handle<Framework::SimpleFSMController> _offer;
    std::vector<Handle<UIText>> _titles;
    Handle<Framework::UIElementRawImageAsync> _seasonImage;
    Handle<UIText> _price;
    Handle<UIText> _specialLevel;
    Handle<Framework::UIContentsLoaderItemInfo> _specialReward;
    Handle<UIText> _blockPiece, _crystal, _surplus;
    Handle<SlicedFilledImage> _surplusGauge;
    Handle<GainEffectTargetRegisterBehaviour> _maxLevelGainEffectTarget;
    float _expTweenDuration = 0.6f;
    VeskPassPanelServant* _servant = nullptr;
    const VeskPassSettings* _settings = nullptr;
    const ActivateVeskPassService* _store = nullptr;
    Framework::LoadedFromFileTextureRepo* _pictures = nullptr;
    const TextRepo* _textRepo = nullptr;

    std::function<void()> _onClickPurchaseVeskPass;
    std::function<void(Level level)> _onClickUnlockNextSpecialReward;
    std::optional<Level> _nextSpecialLevel;
    std::function<void()> _pendingRefresh;
    Tween _counting;
};

}
