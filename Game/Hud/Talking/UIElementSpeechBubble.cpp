/*
 * Runs a speech bubble from its appearance to its end: it comes in, types the text, stands for a
 * while, goes out and is switched off. The steps follow one another in SpeakAsync, with the
 * caller's token in each wait.
 */
#include "Game/Hud/Talking/UIElementSpeechBubble.h"

#include "Data/Texts/TextRepo.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIElementSpeechBubble> registeredUIElementSpeechBubble;
}

Task<> UIElementSpeechBubble::MoveAsync(Direction direction, CancellationToken token) {
    // Without a tweener there is nothing to wait for, and the bubble comes or goes at once.
    if (!_speakTweener) co_return;
    direction == Direction::In ? _speakTweener->Play() : _speakTweener->PlayBackward();
    co_await Delay(_speakTweener->PlayTime(), token);
}

Task<> UIElementSpeechBubble::SpeakAsync(TextKey text, CancellationToken token) {
    // Cleared before the bubble is shown, or the last text would be seen while it comes in.
    _text->Text.clear();
    Owner().SetActive(true);
    _isPlaying = true;
    co_await IfAlive(*this, MoveAsync(Direction::In, token));
    _textTyper->TypeText(_textRepo ? (*_textRepo)[text] : text.Text(), _typingSpeed);
    // The lambda has its own copy of the handle, and a typer that is gone counts as finished.
    co_await IfAlive(*this, WaitUntil([typer = _textTyper] { return !typer || !typer->IsTyping(); }, token));
    // Dividing by 1000.0 keeps the fraction: 1500 gives 1.5 seconds, where whole numbers would
    // give 1.
    co_await IfAlive(*this, Delay(_showDurationMilliSeconds / 1000.0, token));
    co_await IfAlive(*this, MoveAsync(Direction::Out, token));
    Stop();
}

Task<> UIElementSpeechBubble::SpeakAsync(TextKey text, Transform& constraintTransform, CancellationToken token) {
    // The source is set first, so the bubble is already tied to the transform when it appears.
    _speakAreaConstraint->SetSource(0, constraintTransform, 1);
    return SpeakAsync(std::move(text), std::move(token));
}

void UIElementSpeechBubble::Stop() {
    Owner().SetActive(false);
    _isPlaying = false;
}

void UIElementSpeechBubble::Describe(ComponentRecord<UIElementSpeechBubble>& record) {
    using Self = UIElementSpeechBubble;
    record.Fields<&Self::_typingSpeed, &Self::_showDurationMilliSeconds, &Self::_textTyper, &Self::_text,
                  &Self::_speakTweener, &Self::_speakAreaConstraint>();
    record.Injects<&Self::_textRepo>();
}

}
