/*
 * Turns touches on the faces into a score and shows the word for it on a turning wheel. Select
 * finds the face, starts a tween of the wheel's place and reports the score, while OnUpdate draws
 * that place with two texts, one turning out of view as the other turns in. Both share
 * _tweenState, which counts in words and may be negative.
 */
#include "Features/Showcase/Rating/Visit/UICityRatingBarPresenter.h"

#include <algorithm>
#include <cmath>

#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/ValueForms.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

namespace {

// Serves as the number of words and also as the state for no choice: the faces have states 0 to 4,
// so 5 is the next one.
constexpr int scoreCount = CityRatingScore::Five.GetValue();

// In C++ the remainder of a negative number is negative, hence the second step: -3 gives -3, then
// 2, the third word.
int IndexOnWheel(int index) { return (index % scoreCount + scoreCount) % scoreCount; }

}

void UICityRatingBarPresenter::OnAwake() {
    // The second text is a copy of the first beside it, so both share font and place and only one
    // is set up in the scene.
    _subDisplayText = Templates::Instantiate(_mainDisplayText->Owner(), _mainDisplayText->GetTransform().Parent())
                          .GetComponent<UIText>();
    _notSelectedDisplayText->SetActive(true);
    _mainDisplayText->Owner().SetActive(false);
    _subDisplayText->Owner().SetActive(false);
    _scoreSimpleFSMController->SetStateWithoutTransition(scoreCount);
}

void UICityRatingBarPresenter::Select(const SceneObject* clicked) {
    // A null target matches no button, so a finger beside the faces changes nothing.
    const auto found = std::ranges::find_if(
        _buttonRTsByScore, [=](const Handle<RectTransform>& button) { return clicked && &button->Owner() == clicked; });
    const int index = static_cast<int>(found - _buttonRTsByScore.begin());
    if (found == _buttonRTsByScore.end() || index == _selectedIndex) return;
    if (!_selectedIndex) {
        _notSelectedDisplayText->SetActive(false);
        _mainDisplayText->Owner().SetActive(true);
        _subDisplayText->Owner().SetActive(true);
        constexpr int wordsBefore = 3;
        // The first word arrives after three others: for index 1 the wheel starts at -2 and passes
        // Four, Five and One before it stops at Two.
        _tweenState = static_cast<float>(index - wordsBefore);
    }
    _selectedIndex = index;
    _scoreSimpleFSMController->SetStateWithoutTransition(index);
    // Two tweens would both write _tweenState. The new one starts wherever the old one had brought
    // the wheel.
    _tween.Kill();
    _tween = TweenValue<float>([this] { return _tweenState; }, [this](float state) { _tweenState = state; },
                               static_cast<float>(index), _tweenDuration);
    _tween.SetEase(_tweenCurve).SetTarget(*this);
    OnScoreSelected(CityRatingScore::One.Add(index));
}

void UICityRatingBarPresenter::OnUpdate() {
    if (!_selectedIndex) return;
    // Floor and not a cast, which would round -0.5 up to 0 and make the angle negative. With floor
    // the word is -1 and the part 0.5.
    const float whole = std::floor(_tweenState);
    const float angle = (_tweenState - whole) * _hiddenRotationAngle;
    _mainDisplayText->GetTransform().SetLocalEulerAngles({0, 0, angle});
    // One full step behind the main text. At place 1.25 and a step of 100 degrees the main text
    // shows word 1 at 25 degrees, and this one word 2 at -75.
    _subDisplayText->GetTransform().SetLocalEulerAngles({0, 0, angle - _hiddenRotationAngle});
    ShowText(*_mainDisplayText, IndexOnWheel(static_cast<int>(whole)));
    ShowText(*_subDisplayText, IndexOnWheel(static_cast<int>(whole) + 1));
}

void UICityRatingBarPresenter::ShowText(UIText& display, int index) const {
    using Keys = CityRatingTextKeys;
    const ClientTextKey words[] = {Keys::ScoreText_One, Keys::ScoreText_Two, Keys::ScoreText_Three,
                                   Keys::ScoreText_Four, Keys::ScoreText_Five};
    display.Text = (*_textRepo)[words[index]];
    display.Color = _displayTextColorsByScore.at(static_cast<std::size_t>(index));
}

void UICityRatingBarPresenter::Describe(ComponentRecord<UICityRatingBarPresenter>& record) {
    using Self = UICityRatingBarPresenter;
    record.Fields<&Self::_notSelectedDisplayText, &Self::_mainDisplayText, &Self::_hiddenRotationAngle,
                  &Self::_tweenDuration, &Self::_tweenCurve, &Self::_displayTextColorsByScore, &Self::_buttonRTsByScore,
                  &Self::_scoreSimpleFSMController>();
    record.Injects<&Self::_textRepo>();
}

namespace {
const RegisterComponent<UICityRatingBarPresenter> registeredUICityRatingBarPresenter;
}

}
