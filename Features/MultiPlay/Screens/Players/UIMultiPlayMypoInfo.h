#pragma once

#include <optional>

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

class UIMultiPlayChatBubble;
struct PlayerScoreUIInfo;

// The name tag of a player.
class UIMultiPlayMypoInfo : public Component {
public:
    void SetName(const std::string& name) const;
    // How much breath he has left, for the player himself.
    void SetRunningGauge(bool isShown) const { _runningGaugeObj->SetActive(isShown); }
    // None is the colour that the tag has by itself.
    void SetTeamColor(std::optional<Color> color) const;
    void SetChatBubble(const std::string& text) const;
    // Which of the player's scores the gauge shows.
    void SetScoreUI(const PlayerScoreUIInfo& info, int score);
    // Does nothing for other scores.
    void SetScoreGauge(PlayerScoreKey key, int value) const;

    void OnAwake() override;
    static void Describe(ComponentRecord<UIMultiPlayMypoInfo>& record);

private:
    Handle<UIMultiPlayChatBubble> _chatBubble;
    Handle<UIText> _nameText;
    Handle<SceneObject> _scoreGaugeRoot, _runningGaugeObj;
    Handle<SlicedFilledImage> _scoreGauge;
    Handle<UIImage> _backGroundPanel;
    Color _originColorBackGroundPanel, _originColorGaugeFillImage;
    PlayerScoreKey _playerScoreKey;
    int _max = 0;
};

}
