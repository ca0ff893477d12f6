/*
 * Shows the sentence of one condition or action with a row for each parameter, and writes every
 * answer straight into the rule. Either LoadContent stores what is shown and calls Show, which
 * fills the text and the rows. A tap on a row or on the change button runs a flow in the shared
 * _asking: it awaits the answer, writes it, and ShowChange redraws the popup and fires
 * RefreshRulesSignal.
 */
#include "Features/MapEditor/Rules/Details/UIRuleDetailPopup.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Data/Texts/Keys/PlayRuleTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Parameters/ParameterPicker.h"
#include "Features/MapEditor/Rules/Prompts/SelectPopupOpener.h"
#include "Features/MultiPlay/Model/Rules/PlayRule.h"
#include "Features/MultiPlay/Model/Tokens/NumberTokens.h"
#include "Framework/Looks/Lists/SceneObjectUtils.h"
#include "Framework/Screens/Inputs/InputPopupOpener.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIRuleDetailParameterItem> registeredUIRuleDetailParameterItem;
const RegisterComponent<UIRuleDetailPopup> registeredUIRuleDetailPopup;
}

void UIRuleDetailParameterItem::LoadContent(const std::string& text, int index) {
    _text->Text = text;
    _index = index;
}

void UIRuleDetailParameterItem::Describe(ComponentRecord<UIRuleDetailParameterItem>& record) {
    using Self = UIRuleDetailParameterItem;
    record.Fields<&Self::_text>();
    record.Operations<&Self::OnClick>();
}

void UIRuleDetailPopup::LoadContent(std::shared_ptr<IPlayRuleAction> action,
                                    std::shared_ptr<const PlayRuleContextEdited> context,
                                    PlayRuleConstantRepo& constants) {
    _action = std::move(action);
    _context = std::move(context);
    _constants = &constants;
    Show();
}

void UIRuleDetailPopup::LoadContent(std::shared_ptr<PlayRule> rule, RuleHolderInfo holderInfo,
                                    PlayRuleConstantRepo& constants) {
    _rule = std::move(rule);
    _holderInfo = std::move(holderInfo);
    _constants = &constants;
    Show();
}

// Looked up anew on each call, so that after a change of condition the one the rule holds now is
// used. Without an action there has to be a rule.
IPlayRuleParameterHolder& UIRuleDetailPopup::ParameterHolder() const {
    if (_action) return *_action;
    return *_rule->Condition;
}

void UIRuleDetailPopup::Show() {
    _text->Text = _action ? _textBuilder->CreateText(*_action, *_constants)
                          : _textBuilder->CreateText(*_rule->Condition, *_constants);
    _changeRuleButton->SetActive(!_action);
    ShowParameters(ParameterHolder());
}

void UIRuleDetailPopup::ShowParameters(const IPlayRuleParameterHolder& holder) {
    _parameterRoot->Owner().SetActive(holder.Count() > 0);
    // Has to come before the loop, which indexes _items up to Count() - 1.
    Framework::SceneObjectUtils::ReallocateItemToGivenCount(_parameterRoot.Get(), *_itemTemplate, _items,
                                                            holder.Count());
    for (int i = 0; i < holder.Count(); ++i) {
        UIRuleDetailParameterItem& item = *_items[static_cast<std::size_t>(i)];
        item.Init([this](int index) { HandleOnClickParameter(index); });
        const std::string text = _textBuilder->CreateText(holder.Get(i).get(), holder.GetType(i), *_constants);
        // The index given here is what a tap hands back to HandleOnClickParameter.
        item.LoadContent(_textBuilder->GetColoredText(text, i), i);
    }
}

void UIRuleDetailPopup::ShowChange() {
    Show();
    _signalBus->Fire<RefreshRulesSignal>();
}

void UIRuleDetailPopup::HandleOnClickParameter(int index) {
    _asking.Run([=, this] { return EditAsync(index); });
}

Task<> UIRuleDetailPopup::EditAsync(int index) {
    Fade(0);
    // Fades the popup in again when the coroutine ends, whether an answer came or the question was
    // dropped. The popup may be gone by then, so the handle is checked first.
    const Subscription visibleAgain([popup = Handle(this)] {
        if (popup) popup->Fade(1);
    });
    // What follows uses members of the popup, hence the wait through IfAlive.
    TokenPointer chosen = co_await IfAlive(*this, AskAsync(index));
    ParameterHolder().Set(index, std::move(chosen));
    ShowChange();
}

Task<TokenPointer> UIRuleDetailPopup::AskAsync(int index) {
    const IPlayRuleParameterHolder& holder = ParameterHolder();
    const ParameterType& type = holder.GetType(index);
    const TokenPointer last = holder.Get(index);
    // A number with a range is asked for directly, without a choice of type. The present value is
    // passed along, or the default when the token is missing or of another kind: with a default of
    // 5, a raw number 7 gives 7, and an empty parameter gives 5.
    if (const auto* range = TryGetRawNumberRange(index)) {
        const auto* number = dynamic_cast<const RawNumberToken*>(last.get());
        co_return NewToken<RawNumberToken>(co_await _inputPopupOpener->PromptAsync(
            ParameterTypeTextKeys::RawNumberToken, number ? number->Value : range->DefaultValue, range->DefaultValue,
            {range->Min, range->Max}));
    }
    const PlayRuleTextFormat sentence = _textBuilder->CreateTextFormat(holder, *_constants, index);
    const ParameterPicker& picker = *_parameterPicker;
    // Two questions follow each other: first the type of token, then the token itself. The type
    // stays null until the first is answered. For a condition the context is null, as only the
    // LoadContent for actions sets it.
    ParameterQuestion question{nullptr, last, _context, _constants, sentence, index};
    question.Type = co_await _selectPopupOpener->PromptSelectParameterAsync(
        sentence.ToString(type), type, _context.get(), index, last ? &last->TokenType() : &type);
    co_return co_await picker.OpenParameterSelectPopupAsync(std::move(question));
}

const RawNumberParameterRange* UIRuleDetailPopup::TryGetRawNumberRange(int index) const {
    // Only the class of an action is asked for a range, so the parameters of a condition go
    // through the choice of type.
    return _action ? _action->Class().TryGetRawNumberRange(index) : nullptr;
}

void UIRuleDetailPopup::OnClickChangeCondition() {
    _asking.Run([this] { return ChangeConditionAsync(); });
}

Task<> UIRuleDetailPopup::ChangeConditionAsync() {
    const auto type = co_await IfAlive(*this, _selectPopupOpener->PromptSelectConditionAsync(_holderInfo));
    _rule->ChangeCondition(type);
    ShowChange();
}

void UIRuleDetailPopup::Fade(float alpha) {
    constexpr float duration = 0.1f;
    TweenAlpha(*_canvasGroup, alpha, duration);
}

void UIRuleDetailPopup::Describe(ComponentRecord<UIRuleDetailPopup>& record) {
    using Self = UIRuleDetailPopup;
    record.Fields<&Self::_text, &Self::_itemTemplate, &Self::_parameterRoot, &Self::_canvasGroup,
                  &Self::_changeRuleButton>();
    // Show needs the text builder, so LoadContent has to come after the injection.
    record.Injects<&Self::_textBuilder, &Self::_selectPopupOpener, &Self::_parameterPicker, &Self::_inputPopupOpener,
                   &Self::_signalBus>();
    record.Operations<&Self::OnClickChangeCondition>();
}

}
