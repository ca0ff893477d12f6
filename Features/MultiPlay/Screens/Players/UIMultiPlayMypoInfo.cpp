/*
 * Fills one name tag: name, team colour, chat bubble and score gauge. OnAwake has to run before
 * SetTeamColor, because the colours it saves are what the tag returns to without a team. The gauge
 * follows one score at a time, which SetScoreUI selects and SetScoreGauge then updates.
 */
#include "Features/MultiPlay/Screens/Players/UIMultiPlayMypoInfo.h"

#include "Data/Texts/RichTextHelper.h"
#include "Features/MultiPlay/Room/State/SyncedRecords.h"
#include "Features/MultiPlay/Screens/Talk/UIMultiPlayChatBubble.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMultiPlayMypoInfo> registeredUIMultiPlayMypoInfo;
}

void UIMultiPlayMypoInfo::OnAwake() {
    _originColorBackGroundPanel = _backGroundPanel->Color;
    _originColorGaugeFillImage = _scoreGauge->Color;
}

void UIMultiPlayMypoInfo::SetName(const std::string& name) const { _nameText->Text = RichTextHelper::AsWritten(name); }

void UIMultiPlayMypoInfo::SetTeamColor(std::optional<Color> color) const {
    _backGroundPanel->Color = color.value_or(_originColorBackGroundPanel);
    _scoreGauge->Color = color.value_or(_originColorGaugeFillImage);
}

void UIMultiPlayMypoInfo::SetChatBubble(const std::string& text) const { _chatBubble->InvokeChat(text); }

void UIMultiPlayMypoInfo::SetScoreUI(const PlayerScoreUIInfo& info, int score) {
    // Key and maximum are set before SetScoreGauge is called, since it compares the one and
    // divides by the other.
    _playerScoreKey = PlayerScoreKey(info.ScoreKey);
    _max = info.Max;
    // A maximum of 0 or less means that there is no gauge to show.
    _scoreGaugeRoot->SetActive(_max > 0);
    SetScoreGauge(_playerScoreKey, score);
}

void UIMultiPlayMypoInfo::SetScoreGauge(PlayerScoreKey key, int value) const {
    if (key != _playerScoreKey) return;
    // A value of 30 with a maximum of 120 fills 0.25. Both are cast first, as an integer division
    // would give 0.
    _scoreGauge->FillAmount = _max > 0 ? static_cast<float>(value) / static_cast<float>(_max) : 0;
}

void UIMultiPlayMypoInfo::Describe(ComponentRecord<UIMultiPlayMypoInfo>& record) {
    using Self = UIMultiPlayMypoInfo;
    record.Fields<&Self::_chatBubble, &Self::_nameText, &Self::_scoreGaugeRoot, &Self::_scoreGauge,
                  &Self::_runningGaugeObj, &Self::_backGroundPanel>();
}

}
