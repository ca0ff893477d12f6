#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// Where a line of the preview stands, and how well it is seen.
struct PreviewCellTargetInfo {
    float TargetPosY = 0;
    float TargetAlpha = 1;

    static void Describe(Record<PreviewCellTargetInfo>& record);
};

// Glides to where it should be.
class UIMultiPlayCommunicationLogPreviewCell : public Component {
public:
    void SetText(const std::string& text) const;
    // At once.
    void SetNowInfo(const PreviewCellTargetInfo& info);
    void SetTargetInfo(const PreviewCellTargetInfo& info) { _targetInfo = info; }

    void OnUpdate() override;
    static void Describe(ComponentRecord<UIMultiPlayCommunicationLogPreviewCell>& record);

private:
    Handle<UIText> _text;
    Handle<CanvasGroup> _canvasGroup;
    float _longest = 400;
    PreviewCellTargetInfo _targetInfo;
};

// The last lines of the chat, over the game and for a few seconds. Whoever reads the chat itself does not need them.
class UIMultiPlayCommunicationLogPreviewPresenter : public Component {
public:
    void InvokeChat(const std::string& message);

    void OnStart() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<UIMultiPlayCommunicationLogPreviewPresenter>& record);

private:
    Routine HideChatAfterDelay();
    void Arrange() const;
    std::string NameOf(const Mid& speaker) const;

    Handle<UIMultiPlayCommunicationLogPreviewCell> _cellTemplate;
    // Where a new line enters while others are seen.
    PreviewCellTargetInfo _newInfo;
    // The newest line first. There are never more.
    std::vector<PreviewCellTargetInfo> _places;
    // The oldest first.
    std::vector<Handle<UIMultiPlayCommunicationLogPreviewCell>> _cells;
    IMultiPlayCommunicationBehaviour* _communicationBehaviour = nullptr;
    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    const PlayMapPlayerInfoStorage* _playerInfoStorage = nullptr;
    bool _isOpenPopup = false;
    Subscriptions _news;
};

}
