/*
 * Shows the lines of a speaker and holds the story until the player goes on. PresentAsync starts
 * the typing and returns a task that lasts while _isOccupied is set. The line is completed by
 * OnUpdate once the typer is done, or by an earlier tap, and the next indicator appears. A further
 * tap clears _isOccupied, which ends the task. A speaker must be set before a line is presented.
 */
#include "Features/Dialogues/Feeds/UITalkBox.h"

#include <cmath>

#include "Data/Texts/TextRepo.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UITalkBox> registeredUITalkBox;

// How long its animations last.
constexpr double moveSeconds = 0.6;
// A tap that comes so soon after the end of a line was meant to complete it. No single frame lasts as long.
constexpr double restSeconds = 0.35;
static_assert(restSeconds > Time::LongestDelta);

}

void UITalkBox::OnAwake() {
    SetOccupied(false);
    ClearText();
    _nextIndicator->SetActive(false);
    // SetSpeaker may have come before this, and then its name must stay.
    _speaker ? RefreshNameTag() : HideNameTag();
}

void UITalkBox::ClearText() {
    _textTyper->Skip();
    _textTyper->GetComponent<UIText>()->Text.clear();
}

void UITalkBox::SetSpeaker(std::shared_ptr<const Character> character, StagePosition side) {
    _speaker = std::move(character);
    ClearText();
    MoveNameTag(side);
    RefreshNameTag();
}

void UITalkBox::MoveNameTag(StagePosition side) const {
    RectTransform& tag = _nameBoxFSMController->Owner().GetRectTransform();
    const bool isRight = side == StagePosition::Right;
    // The distance from the edge is kept and only its sign changes: 40 at the left becomes -40
    // from the right edge, and 40 again on the way back.
    const float edge = isRight ? 1 : 0, distance = std::abs(tag.AnchoredPosition().x);
    tag.SetAnchorMin({edge, tag.AnchorMin().y});
    tag.SetAnchorMax({edge, tag.AnchorMax().y});
    tag.SetPivot({edge, tag.Pivot().y});
    tag.SetAnchoredPosition({isRight ? -distance : distance, tag.AnchoredPosition().y});
}

void UITalkBox::RefreshNameTag() {
    switch (_speaker->Key.Origin) {
        case CharacterOrigin::Me:
            return ShowNameTag(NameTag::Me, _myNameText, (*_textRepo)[TextKey("$client.Term.Me")]);
        case CharacterOrigin::VillageOwnerMypo: return ShowNameTag(NameTag::User, _someoneNicknameText, _speaker->Name);
        default: return ShowNameTag(NameTag::Character, _yourNameText, _speaker->Name);
    }
}

void UITalkBox::ShowNameTag(NameTag tag, const Handle<UIText>& label, const std::string& name) {
    _nameBoxFSMController->SetStateWithoutTransition(static_cast<int>(tag));
    label->Text = name;
}

void UITalkBox::HideNameTag() { _nameBoxFSMController->SetStateWithoutTransition(static_cast<int>(NameTag::None)); }

Task<> UITalkBox::PlayEnterAsync() {
    // Tells a PlayExitAsync that is still waiting not to switch the box off.
    _isEntered = true;
    // It may still be leaving, and begins anew.
    Owner().SetActive(false);
    Owner().SetActive(true);
    if (_speaker) RefreshNameTag();
    return Delay(moveSeconds);
}

Task<> UITalkBox::PlayExitAsync() {
    _isEntered = false;
    ClearText();
    HideNameTag();
    _animator->SetTrigger("Trigger_Exit");
    // The box may be destroyed during the delay, and its members are read afterwards.
    co_await IfAlive(*this, Delay(moveSeconds));
    // It may have been called back meanwhile.
    if (!_isEntered) Owner().SetActive(false);
}

void UITalkBox::Clear() {
    _speaker = nullptr;
    HideNameTag();
    ClearText();
}

void UITalkBox::SetOccupied(bool isOccupied) {
    _isOccupied = isOccupied;
    GetComponent<TouchArea>()->RaycastTarget = isOccupied;
}

Task<> UITalkBox::PresentAsync(std::string text) {
    SetOccupied(true);
    _textTyper->TypeText(ColourBoldText(text));
    if (!_speaker->VoiceKey.empty()) _voiceHandle = _voicePlayer->Play(_speaker->VoiceKey);
    // The handle lets the wait end when the box is destroyed, too.
    return WaitUntil([box = Handle(this)] { return !box || !box->_isOccupied; });
}

std::string UITalkBox::ColourBoldText(const std::string& text) const {
    return Replace(Replace(text, "<b>", "<color=#" + _boldTextReplacementColor.ToHexRgba() + ">"), "</b>", "</color>");
}

void UITalkBox::OnUpdate() {
    // The indicator also serves as state: hidden while a line is being typed, visible once it is
    // complete. Without that test the line would be completed anew in each frame.
    if (_isOccupied && !_nextIndicator->IsActiveSelf() && !_textTyper->IsTyping()) CompleteLine();
}

void UITalkBox::CompleteLine() {
    // Shows the rest of the line when a tap came before the typing was done.
    _textTyper->Skip();
    _nextIndicator->SetActive(true);
    // Unscaled time, so the rest after a line does not depend on the time scale of the game.
    _completeTime = Time::UnscaledNow();
    _voiceHandle.Stop();
}

void UITalkBox::OnPointerClick(PointerEventData&) {
    if (!_isOccupied) return;
    if (!_nextIndicator->IsActiveSelf()) return CompleteLine();
    // For a line completed at 10.0, a tap at 10.2 is ignored and one at 10.4 goes on.
    if (Time::UnscaledNow() - _completeTime < restSeconds) return;
    // Must be hidden before the next line, or OnUpdate would take that one for complete and its
    // first tap could skip it.
    _nextIndicator->SetActive(false);
    SetOccupied(false);
}

void UITalkBox::OnDestroy() {
    _isOccupied = false;
    _voiceHandle.Stop();
}

void UITalkBox::Describe(ComponentRecord<UITalkBox>& record) {
    using Self = UITalkBox;
    record.Requires<TouchArea>();
    record.Fields<&Self::_nameBoxFSMController, &Self::_myNameText, &Self::_yourNameText, &Self::_someoneNicknameText,
                  &Self::_textTyper, &Self::_nextIndicator, &Self::_animator, &Self::_boldTextReplacementColor>();
    record.Injects<&Self::_voicePlayer, &Self::_textRepo>();
}

}
