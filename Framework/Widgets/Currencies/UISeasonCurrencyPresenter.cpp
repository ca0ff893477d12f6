/*
 * Shows season currencies in two ways: one presenter with icon, tooltip item and a running amount,
 * and one with just an icon. The first shows the current amount at once, then subscribes and
 * counts towards each change. Loading another key first ends the subscription and the count of the
 * one before, so a presenter can be reused.
 */
#include "Framework/Widgets/Currencies/UISeasonCurrencyPresenter.h"

#include "Base/Interface/Texts.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Widgets/Currencies/LongPressUICurrencyTooltipBehaviour.h"

namespace Nimb::Framework {

void UISeasonCurrencyPresenter::LoadContents(SeasonCurrencyKey key) {
    _key = key;
    // The one before must not go on counting here.
    _disposable.Dispose();
    // Ending the subscription doesn't stop a count under way, which would go on writing the old
    // amount.
    _counting.Kill();
    if (!_seasonCurrencyService->IsAvailable(key)) return SetItem(std::nullopt);
    SetItem(ItemKey(key));
    ObservableValue<std::int64_t>& amount = _seasonCurrencyService->GetDisplayedAmount(key);
    // Set directly, so that only later changes are animated.
    ShowAmount(amount.Get());
    _disposable = amount.SubscribeChanges([this](std::int64_t to) { PlayTween(to); });
}

void UISeasonCurrencyPresenter::Purge() {
    SetItem(std::nullopt);
    _disposable.Dispose();
}

// Without an item the icon falls back to the default sprite and the tooltip loses its override. A
// season currency has no item of its own, so a long press then shows nothing.
void UISeasonCurrencyPresenter::SetItem(const std::optional<ItemKey>& item) {
    _icon->Sprite = item ? _itemIconRepo->Load(*item) : _defaultSprite.Get();
    if (_longPressUICurrencyTooltipBehaviour) _longPressUICurrencyTooltipBehaviour->SetOverrideItemKey(item);
}

void UISeasonCurrencyPresenter::PlayTween(std::int64_t to) {
    _counting.Kill();
    // Starts from the value on display. If a count from 100 to 200 has reached 150 when 300
    // arrives, the new one runs from 150 to 300.
    _counting = TweenValue<std::int64_t>([this] { return _currentValue; },
                                         [this](std::int64_t value) { ShowAmount(value); }, to, _tweenDuration);
    _counting.SetEase(Ease::Linear).SetTarget(*_amountText);
}

void UISeasonCurrencyPresenter::ShowAmount(std::int64_t amount) {
    // Kept as a number because the next count starts from it, and the text holds only the
    // formatted form.
    _currentValue = amount;
    _amountText->Text = ToStringInCommaStyle(amount);
}

void UISeasonCurrencyPresenter::Describe(ComponentRecord<UISeasonCurrencyPresenter>& record) {
    using Self = UISeasonCurrencyPresenter;
    record.Fields<&Self::_icon, &Self::_amountText, &Self::_longPressUICurrencyTooltipBehaviour, &Self::_defaultSprite,
                  &Self::_tweenDuration>();
    record.Injects<&Self::_itemIconRepo, &Self::_seasonCurrencyService>();
}

void UISeasonCurrencyIconPresenter::LoadContents(const std::optional<SeasonCurrencyKey>& seasonBlockMileageKey) {
    if (seasonBlockMileageKey) {
        // The sprite arrives later, so a placeholder is asked for until then. The default sprite
        // below is at hand and is set directly.
        _imageAsync->SetSpriteAsync(_itemIconRepo->LoadAsync(*seasonBlockMileageKey), Placeholder::Shown);
    } else {
        _imageAsync->SetSprite(_defaultSprite.Get());
    }
}

void UISeasonCurrencyIconPresenter::Describe(ComponentRecord<UISeasonCurrencyIconPresenter>& record) {
    using Self = UISeasonCurrencyIconPresenter;
    record.Fields<&Self::_imageAsync, &Self::_defaultSprite>();
    record.Injects<&Self::_itemIconRepo>();
}

namespace {
const RegisterComponent<UISeasonCurrencyPresenter> registeredUISeasonCurrencyPresenter;
const RegisterComponent<UISeasonCurrencyIconPresenter> registeredUISeasonCurrencyIconPresenter;
}

}
