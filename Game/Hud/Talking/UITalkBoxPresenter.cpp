/*
 * Plays a list of lines in the talk box, one after another. PlayAsync ends the talk before and
 * starts TalkAsync, which for each further line waits in WaitForNextAsync, plays the change in
 * ChangeLineAsync and then types. Taps reach the running talk through _inputNextTalk. A
 * cancellation source for each talk keeps an old one from writing into the new.
 */
#include "Game/Hud/Talking/UITalkBoxPresenter.h"

#include "Data/Texts/TextRepo.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UITalkBoxPresenter> registeredUITalkBoxPresenter;
}

std::string UITalkBoxPresenter::TextOf(const TextKey& key) const { return _textRepo ? (*_textRepo)[key] : key.Text(); }

void UITalkBoxPresenter::ResetTalkBox() {
    // A trigger that was set but not yet used would otherwise start a change of line in the next
    // talk.
    _talkBoxAnimator->ResetTrigger(_firstNextTalk);
    _talkBoxAnimator->ResetTrigger(_nextTalk);
    _inputNextTalk = false;
    // A talk cancelled in the middle of a change has left the button off and will not turn it on
    // again.
    _talkBoxNextButton->Interactable = true;
    _cts.CancelAndDispose();
}

void UITalkBoxPresenter::PlayAsync(std::vector<TextKey> talkTexts) {
    ResetTalkBox();
    // An empty list still ends the talk before. TalkAsync relies on this test, as it reads the
    // first line unasked.
    if (talkTexts.empty()) return;
    _cts = CancellationSource();
    TalkAsync(std::move(talkTexts), _cts.Token());
}

Task<> UITalkBoxPresenter::TalkAsync(std::vector<TextKey> talkTexts, CancellationToken token) {
    _talkBoxAnimator->Play("Appear");
    _centerTextTyper->TypeText(TextOf(talkTexts.front()), _typingDelay);
    _frontText->Text.clear();
    if (talkTexts.size() > 1) _backText->Text = TextOf(talkTexts.front());
    // With the lines A, B and C, A is typed above. The first round waits, uses the first trigger,
    // puts A at the back and types B. The second uses the other trigger, puts B at the back and
    // types C. Then the loop ends and C stays.
    for (std::size_t next = 1; next < talkTexts.size(); ++next) {
        co_await IfAlive(*this, WaitForNextAsync(token));
        co_await IfAlive(*this, ChangeLineAsync(next == 1 ? _firstNextTalk : _nextTalk, token));
        _backText->Text = TextOf(talkTexts[next - 1]);
        _centerTextTyper->TypeText(TextOf(talkTexts[next]), _typingDelay);
        _frontText->Text.clear();
        // Reset after the change, so an earlier tap does not also skip the line that has just
        // begun.
        _inputNextTalk = false;
        _talkBoxNextButton->Interactable = true;
    }
}

Task<> UITalkBoxPresenter::WaitForNextAsync(CancellationToken token) {
    co_await IfAlive(*this, WaitUntil([typer = _centerTextTyper] { return !typer || !typer->IsTyping(); }, token));
    // Counted from the end of the typing, so a long line gets the full pause too. If it ends at 10
    // with a pause of 3, the next line comes at 13, or sooner with a tap.
    const double end = Time::Now() + _talkBoxNextDuration;
    co_await IfAlive(
        *this,
        WaitUntil([self = Handle(this), end] { return !self || self->_inputNextTalk || Time::Now() >= end; }, token));
}

Task<> UITalkBoxPresenter::ChangeLineAsync(const std::string& trigger, CancellationToken token) {
    _talkBoxNextButton->Interactable = false;
    _talkBoxAnimator->SetTrigger(trigger);
    // The state of the trigger begins with the next frame.
    co_await IfAlive(*this, NextFrame());
    co_await IfAlive(
        *this,
        WaitUntil([animator = _talkBoxAnimator] { return !animator || animator->CurrentState().IsFinished(); }, token));
    // Emptied before the idle state is played, so the old line does not show again in the centre.
    _centerTextTyper->TypeText("", 0.0f);
    _talkBoxAnimator->Play(_idleName);
    co_await IfAlive(*this, NextFrame());
    // NextFrame takes no token. Without this test, a talk cancelled during that frame would go on
    // and write its next line.
    token.ThrowIfRequested();
}

bool UITalkBoxPresenter::TypingSkip() {
    if (!_centerTextTyper->IsTyping()) return false;
    _centerTextTyper->Skip();
    return true;
}

void UITalkBoxPresenter::HandleOnClickNextTalk() {
    // A tap during the typing is used up by completing the line. Moving on takes another tap, or
    // the pause.
    if (!TypingSkip()) _inputNextTalk = true;
}

void UITalkBoxPresenter::Describe(ComponentRecord<UITalkBoxPresenter>& record) {
    using Self = UITalkBoxPresenter;
    record.Fields<&Self::_typingDelay, &Self::_talkBoxNextDuration, &Self::_talkBoxAnimator, &Self::_backText,
                  &Self::_centerTextTyper, &Self::_frontText, &Self::_talkBoxNextButton, &Self::_idleName,
                  &Self::_firstNextTalk, &Self::_nextTalk>();
    record.Operations<&Self::HandleOnClickNextTalk>();
    record.Injects<&Self::_textRepo>();
}

}
