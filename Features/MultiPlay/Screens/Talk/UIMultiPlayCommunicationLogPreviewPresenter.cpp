/*
 * Shows the latest chat lines over the game and takes them all away four seconds after the newest.
 * A received line becomes a cell in InvokeChat, which drops the oldest cell if the places run out
 * and gives the others their targets; the cells then glide there in their own updates. A cell that
 * leaves the list has to be destroyed by whoever takes it out, as nothing else here does it.
 */
#include "Features/MultiPlay/Screens/Talk/UIMultiPlayCommunicationLogPreviewPresenter.h"

#include <algorithm>

#include "Data/Texts/RichTextHelper.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayChatLog.h"
#include "Features/MultiPlay/Screens/Talk/TextBubbles.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIMultiPlayCommunicationLogPreviewCell> registeredUIMultiPlayCommunicationLogPreviewCell;
const RegisterComponent<UIMultiPlayCommunicationLogPreviewPresenter>
    registeredUIMultiPlayCommunicationLogPreviewPresenter;

}

void PreviewCellTargetInfo::Describe(Record<PreviewCellTargetInfo>& record) {
    using Self = PreviewCellTargetInfo;
    record.Fields<&Self::TargetPosY, &Self::TargetAlpha>();
}

void UIMultiPlayCommunicationLogPreviewCell::SetText(const std::string& text) const {
    _text->Text = text;
    TextBubbles::FitWidth(Owner().GetRectTransform(), *_text, _longest);
}

void UIMultiPlayCommunicationLogPreviewCell::SetNowInfo(const PreviewCellTargetInfo& info) {
    const Vector3 place = GetTransform().LocalPosition();
    GetTransform().SetLocalPosition({place.x, info.TargetPosY, place.z});
    _canvasGroup->Alpha = info.TargetAlpha;
}

void UIMultiPlayCommunicationLogPreviewCell::OnUpdate() {
    constexpr float speed = 5;
    // Each frame covers a share of what is left, so the movement slows down towards its end. At
    // 0.02 seconds a frame the share is 0.1, and a distance of 100 becomes 90, then 81. The clamp
    // keeps frames longer than 0.2 seconds from going past the target.
    const float share = std::clamp(Engine::Time::Delta() * speed, 0.0f, 1.0f);
    SetNowInfo({std::lerp(GetTransform().LocalPosition().y, _targetInfo.TargetPosY, share),
                std::lerp(_canvasGroup->Alpha, _targetInfo.TargetAlpha, share)});
}

void UIMultiPlayCommunicationLogPreviewCell::Describe(ComponentRecord<UIMultiPlayCommunicationLogPreviewCell>& record) {
    using Self = UIMultiPlayCommunicationLogPreviewCell;
    record.Fields<&Self::_text, &Self::_canvasGroup, &Self::_longest>();
}

void UIMultiPlayCommunicationLogPreviewPresenter::OnStart() {
    _news += _multiPlayEventBus->OnHandleCommunicationPopup.Subscribe([this](bool isOpen) { _isOpenPopup = isOpen; });
    _news += _communicationBehaviour->OnHandleReceiveChatMessage.Subscribe([this](const MultiPlayChatLog& line) {
        // The subscription goes on while the presenter is disabled, so lines that come then are
        // turned away here.
        if (!_isOpenPopup && IsActiveAndEnabled()) InvokeChat(NameOf(line.Mid) + line.Message);
    });
}

// Those who speak are not always in sight.
std::string UIMultiPlayCommunicationLogPreviewPresenter::NameOf(const Mid& speaker) const {
    const PlayerInfo* player = _playerInfoStorage->TryGetPlayerInfo(speaker);
    return player ? player->Name + ": " : "";
}

// Nothing would take them away any more.
void UIMultiPlayCommunicationLogPreviewPresenter::OnDisable() {
    for (const auto& cell : std::exchange(_cells, {})) Destroy(&cell->Owner());
}

void UIMultiPlayCommunicationLogPreviewPresenter::InvokeChat(const std::string& message) {
    StopAllRoutines();
    auto& cell = *Templates::Instantiate(_cellTemplate->Owner(), &GetTransform())
                      .GetComponent<UIMultiPlayCommunicationLogPreviewCell>();
    cell.Owner().SetActive(true);
    cell.SetText(RichTextHelper::AsWritten(message));
    // Asked before the new cell joins the list, so that empty means that no other line is seen.
    // Such a line stands in its place at once, while others glide in from _newInfo.
    cell.SetNowInfo(_cells.empty() ? _places.front() : _newInfo);
    _cells.emplace_back(cell);
    if (_cells.size() > _places.size()) {
        Destroy(&_cells.front()->Owner());
        _cells.erase(_cells.begin());
    }
    Arrange();
    StartRoutine(HideChatAfterDelay());
}

void UIMultiPlayCommunicationLogPreviewPresenter::Arrange() const {
    // The two lists run in opposite directions: of three cells, the oldest at index 0 gets place 2
    // and the newest at index 2 gets place 0. InvokeChat must have removed a surplus cell before,
    // or the index would go below zero.
    for (std::size_t i = 0; i < _cells.size(); ++i) _cells[i]->SetTargetInfo(_places[_cells.size() - 1 - i]);
}

Routine UIMultiPlayCommunicationLogPreviewPresenter::HideChatAfterDelay() {
    constexpr double seconds = 4, fading = 0.6;
    co_yield RoutineWait::Seconds(seconds);
    for (const auto& cell : _cells) cell->SetTargetInfo({cell->GetTransform().LocalPosition().y, 0});
    // The list is emptied at once, though the cells live on until they have faded. A line that
    // comes meanwhile starts afresh and gives them no new targets.
    for (const auto& cell : std::exchange(_cells, {})) Destroy(&cell->Owner(), fading);
}

void UIMultiPlayCommunicationLogPreviewPresenter::Describe(
    ComponentRecord<UIMultiPlayCommunicationLogPreviewPresenter>& record) {
    using Self = UIMultiPlayCommunicationLogPreviewPresenter;
    record.Fields<&Self::_cellTemplate, &Self::_newInfo, &Self::_places>();
    record.Injects<&Self::_communicationBehaviour, &Self::_multiPlayEventBus, &Self::_playerInfoStorage>();
}

}
