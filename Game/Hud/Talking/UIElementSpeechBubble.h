#pragma once

#include "Engine/Animation/PositionConstraint.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/TextTyper.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Looks/CustomTweens/GroupTweener.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

// Somebody says one line. A cancellation leaves the bubble as it is, until Stop.
class UIElementSpeechBubble : public Component {
public:
    bool IsPlaying() const { return _isPlaying; }

    Task<> SpeakAsync(TextKey text, CancellationToken token);
    // Stays with the transform while it moves.
    Task<> SpeakAsync(TextKey text, Transform& constraintTransform, CancellationToken token);
    void Stop();

    static void Describe(ComponentRecord<UIElementSpeechBubble>& record);

private:
    enum class Direction { In, Out };
    Task<> MoveAsync(Direction direction, CancellationToken token);

    // Seconds for each letter.
    float _typingSpeed = 0.03f;
    int _showDurationMilliSeconds = 2000;
    Handle<TextTyper> _textTyper;
    Handle<UIText> _text;
    // How it comes and goes.
    Handle<Framework::ICustomTween> _speakTweener;
    Handle<PositionConstraint> _speakAreaConstraint;
    Optional<TextRepo> _textRepo;
    bool _isPlaying = false;
};

}
