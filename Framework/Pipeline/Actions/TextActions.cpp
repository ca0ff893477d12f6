/*
 * Writes pipeline values into text widgets, plainly or counting up and down to them. Plain actions
 * format the value and set it once. Counting ones turn it into a whole number with NumberIn and
 * pass that with a format function to CountTo, which shows the first number at once and formats
 * each step of later runs. Disconnecting ends a run at its final number.
 */
#include "Base/Interface/Texts.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Core/Format.h"
#include "Framework/Pipeline/Actions/Action.h"
#include "Framework/Pipeline/Actions/TweenedNumber.h"
#include "Framework/Pipeline/Sources/PlayerValues.h"

// What a text says.
namespace Nimb::Framework {

namespace {

using TextDef = WidgetDef<UIText, "Text">;
using TweenedTextDef = TweenedWidgetDef<UIText, "Text">;

struct SetTextActionDef : TextDef {};
struct SetTextAction : Action<SetTextActionDef, std::string, std::int64_t, int, Level, SerialTag> {
    void Show(const std::string& text) const { SetText(Def.Target, text); }
    // Plain integers and the wrapped ones, Level and SerialTag, take separate overloads, as the
    // latter bring a ToString of their own.
    void Show(std::integral auto number) const { SetText(Def.Target, number); }
    void Show(IIntLike auto number) const { SetText(Def.Target, number.ToString()); }
};
const RegisterAction<SetTextAction> registeredSetTextAction;

struct SetLevelTextActionDef : TextDef {};
struct SetLevelTextAction : Action<SetLevelTextActionDef, Level> {
    void Show(Level level) const {
        // The words around the number come from the text repository, so the level is put into that
        // format as a string.
        SetText(Def.Target, TextRepoUtils::Format(Services->TextRepo, CommonTextKeys::FormatLevel, level.ToString()));
    }
};
const RegisterAction<SetLevelTextAction> registeredSetLevelTextAction;

struct SetSerialTagActionDef : TextDef {};
struct SetSerialTagAction : Action<SetSerialTagActionDef, int, SerialTag> {
    // Pads with zeros to six digits: 42 becomes #000042. Longer numbers keep their digits, so
    // 1234567 becomes #1234567.
    void Show(int tag) const { SetText(Def.Target, FormatText("#{0:D6}", tag)); }
    void Show(SerialTag tag) const { Show(tag.GetValue()); }
};
const RegisterAction<SetSerialTagAction> registeredSetSerialTagAction;

template <class Def, class... Value>
struct TweenedTextAction : Action<Def, Value...> {
    using Format = std::function<std::string(std::int64_t)>;

    // Inside this template a bare Def is the type parameter; the member has to be reached through
    // this.
    void CountTo(std::int64_t number, const Format& format) {
        const Handle<UIText>& text = this->Def.Target;
        if (_number.TryBegin(number)) return SetText(text, format(number));
        // The lambda copies the handle and the format because it runs on later frames. The format
        // is often a temporary that the caller's Show made just for this call.
        _number.MoveTo(number, this->Def.Duration, *text, [text, format](std::int64_t step) {
            SetText(text, format(step));
            return step;
        });
    }
    void OnDisconnect() { _number.Finish(); }

private:
    TweenedNumber<std::int64_t> _number;
};

// The overloads bring amounts down to one number that a tween can run on; a split amount counts
// with its total. They stand above the actions because a template looking up NumberIn for a plain
// int finds just what is declared before it.
std::int64_t NumberIn(std::integral auto number) { return number; }
template <IStrongType T>
std::int64_t NumberIn(T amount) {
    return amount.GetValue();
}
template <class Unit>
std::int64_t NumberIn(const SplitAmount<Unit>& amount) {
    return amount.GetTotalValue();
}

struct SetTextWithTweenActionDef : TweenedTextDef {};
struct SetTextWithTweenAction : TweenedTextAction<SetTextWithTweenActionDef, std::int64_t, int, Level> {
    void Show(auto number) {
        CountTo(NumberIn(number), [](std::int64_t step) { return std::to_string(step); });
    }
};
const RegisterAction<SetTextWithTweenAction> registeredSetTextWithTweenAction;

struct SetCurrencyTextWithTweenActionDef : TweenedTextDef {};
struct SetCurrencyTextWithTweenAction
    : TweenedTextAction<SetCurrencyTextWithTweenActionDef, GreenEssenceAmount, CrystalAmount, BlockPieceAmount,
                        TourTokenAmount, HappinessPoint, Ticket, BlockPieceReward, int, CreatorCredit, BlockMileage,
                        CostumeMileage> {
    void Show(const auto& amount) { CountTo(NumberIn(amount), ToStringInCommaStyle); }
};
const RegisterAction<SetCurrencyTextWithTweenAction> registeredSetCurrencyTextWithTweenAction;

struct SetTimeCurrencyTextWithTweenActionDef : TweenedTextDef {};
struct SetTimeCurrencyTextWithTweenAction
    : TweenedTextAction<SetTimeCurrencyTextWithTweenActionDef, TimeCurrencyState> {
    void Show(const TimeCurrencyState& state) {
        // The maximum is looked up for each new state and made part of the ending, so just the
        // amount counts: from 2 to 4 of 5 the text goes 2/5, 3/5, 4/5. An amount above the maximum
        // is not cut off.
        const int maxCount = Services->TimeCurrencyTable[state.TimeCurrencyType].MaxCount;
        CountTo(state.CurrentAmount, [end = "/" + ToStringInCommaStyle(maxCount)](std::int64_t step) {
            return ToStringInCommaStyle(step) + end;
        });
    }
};
const RegisterAction<SetTimeCurrencyTextWithTweenAction> registeredSetTimeCurrencyTextWithTweenAction;

}

}
