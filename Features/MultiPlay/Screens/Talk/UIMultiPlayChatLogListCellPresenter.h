#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

class MypoPortrait;

// A line of the chat. Those that follow a line of the same player have neither face nor name.
class UIMultiPlayChatLogListCellPresenter : public Component {
public:
    void LoadContents(const MultiPlayChatLog& line) const;
    static void Describe(ComponentRecord<UIMultiPlayChatLogListCellPresenter>& record);

private:
    void ShowPlayer(const Mid& mid) const;
    // The whole cell follows its bubble.
    void FitToText() const;

    Handle<MypoPortrait> _userProfilePresenter;
    Handle<UIText> _nameText, _messageText, _timeText;
    Handle<RectTransform> _bubble;
    const PlayMapPlayerInfoStorage* _playerInfoStorage = nullptr;
    float _longest = 400;
};

}
