/*
 * Declares two components for currencies that are named by a SeasonCurrencyKey. The first pairs an
 * icon with an amount and keeps a key, a current value, a tween and a subscription between calls;
 * the second keeps only an image, a default sprite and the icon repository. UITopCurrencyList
 * fills the first through LoadContents and ends it through Purge.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/Widgets/PlayerServices.h"

namespace Nimb::Framework {

class LongPressUICurrencyTooltipBehaviour;

// What the player has of a currency that is only good for some time.
class UISeasonCurrencyPresenter : public Component {
public:
    void LoadContents(SeasonCurrencyKey key);
    void Purge();

    // Ends the subscription with the component, even if nobody called Purge before.
    void OnDestroy() override { _disposable.Dispose(); }
    static void Describe(ComponentRecord<UISeasonCurrencyPresenter>& record);

private:
    // The builder can reach the private handles, for which there are no public setters.
    friend class CurrencySlotBuilder;

    void PlayTween(std::int64_t to);
    void ShowAmount(std::int64_t amount);
    void SetItem(const std::optional<ItemKey>& item);

    Handle<UIImage> _icon;
    Handle<UIText> _amountText;
    Handle<LongPressUICurrencyTooltipBehaviour> _longPressUICurrencyTooltipBehaviour;
    Handle<Sprite> _defaultSprite;
    float _tweenDuration = 0.6f;
    IItemIconRepo* _itemIconRepo = nullptr;
    ISeasonCurrencyService* _seasonCurrencyService = nullptr;

    Subscription _disposable;
    SeasonCurrencyKey _key;
    std::int64_t _currentValue = 0;
    Tween _counting;
};

class UISeasonCurrencyIconPresenter : public Component {
public:
    // The key is optional, so callers may come without a currency.
    void LoadContents(const std::optional<SeasonCurrencyKey>& seasonBlockMileageKey);
    static void Describe(ComponentRecord<UISeasonCurrencyIconPresenter>& record);

private:
    Handle<UIElementImageAsync> _imageAsync;
    Handle<Sprite> _defaultSprite;
    IItemIconRepo* _itemIconRepo = nullptr;
};

}
