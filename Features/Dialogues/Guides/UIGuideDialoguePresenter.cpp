/*
 * Shows, places and hides a speech bubble that is used repeatedly. Play sets the words, the face
 * and the wanted position, and OnLateUpdate then places the bubble in each frame, away from the
 * object it must not cover. Hide starts the fading and switches the bubble off later. The play
 * count connects the two, so that an old Hide cannot switch off a newer Play.
 */
#include "Features/Dialogues/Guides/UIGuideDialoguePresenter.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Dialogues/Characters/CharacterPortrait.h"

namespace Nimb::Game {

namespace {

constexpr double fadeTime = 0.5;
// Between the bubble and what it belongs to.
constexpr float gap = 40;

const RegisterComponent<UIGuideDialoguePresenter> registeredUIGuideDialoguePresenter;

// Two opposite corners are enough, once they are brought into the given space.
Rect RectangleIn(const Transform& space, const RectTransform& rectangle) {
    const auto corners = rectangle.WorldCorners();
    const Vector3 min = space.InverseTransformPoint(corners[0]), max = space.InverseTransformPoint(corners[2]);
    return Rect::FromCorners({min.x, min.y}, {max.x, max.y});
}

}

void UIGuideDialoguePresenter::Play(GuideDialogueThumbnailType type, const std::string& text, Vector2 position) {
    ++_playCount;
    _position = position;
    // The last object is forgotten here, so KeepClearOf has to be called after Play.
    _pointed = nullptr;
    Owner().SetActive(true);
    _text->Text = text;
    if (_face != type) RunLogged([&] { ShowFace(type); });
    // A hide trigger still pending from before would close the bubble again.
    _animator->ResetTrigger(_hideTrigger);
    _animator->SetTrigger(_showTrigger);
    _animator->Update(0);
    // Places it right away, or it could be seen for a moment where it was last.
    OnLateUpdate();
}

void UIGuideDialoguePresenter::ShowFace(GuideDialogueThumbnailType type) {
    // Noted before the portrait is made, so the same face is not tried again after a failure.
    _face = type;
    DestroyAllChildren(*_thumbnail);
    if (!_characterFactory || !_portraitFactory) return;
    const auto character = _characterFactory->Npc(NpcKey(EnumName(type)));
    if (character->PortraitDef) _portraitFactory->Create(*character->PortraitDef, *_thumbnail);
}

void UIGuideDialoguePresenter::Hide() {
    _animator->ResetTrigger(_showTrigger);
    _animator->SetTrigger(_hideTrigger);
    HideLaterAsync();
}

Task<> UIGuideDialoguePresenter::HideLaterAsync() {
    const int playCount = _playCount;
    co_await IfAlive(*this, Delay(fadeTime));
    // If Hide began at count 3 and Play has made it 4, the bubble stays.
    if (playCount == _playCount) Owner().SetActive(false);
}

void UIGuideDialoguePresenter::OnLateUpdate() {
    RectTransform& bubble = Owner().GetRectTransform();
    // Each frame starts from the wanted position, so the shifts do not add up.
    bubble.SetAnchoredPosition(_position);
    if (!_pointed) return;
    const auto& screen = dynamic_cast<const RectTransform&>(*bubble.Parent());
    const Rect own = RectangleIn(screen, bubble), pointed = RectangleIn(screen, *_pointed);
    if (!own.Overlaps(pointed)) return;
    // With the bubble from 100 to 200 and the object from 150 to 250, up is 190 and puts its
    // bottom at 290; down is 90 and puts its top at 110. Both leave the gap of 40.
    const float up = pointed.Max().y + gap - own.y, down = own.Max().y + gap - pointed.y;
    const bool hasRoomAbove = own.Max().y + up <= screen.GetRect().Max().y;
    bubble.SetAnchoredPosition(_position + Vector2{0, hasRoomAbove ? up : -down});
}

void UIGuideDialoguePresenter::Describe(ComponentRecord<UIGuideDialoguePresenter>& record) {
    using Self = UIGuideDialoguePresenter;
    record.Fields<&Self::_text, &Self::_animator, &Self::_showTrigger, &Self::_hideTrigger, &Self::_thumbnail>();
    record.Injects<&Self::_characterFactory, &Self::_portraitFactory>();
}

}
