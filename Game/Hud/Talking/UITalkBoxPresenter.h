#pragma once

#include <string>
#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/TextTyper.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

// Says several lines, each after a tap or a pause. The last one stays.
class UITalkBoxPresenter : public Component {
public:
    // Ends what it said before.
    void PlayAsync(std::vector<TextKey> talkTexts);
    void Stop() { ResetTalkBox(); }
    void ResetTalkBox();
    // Completes the line that is being written, or asks for the next one.
    void HandleOnClickNextTalk();
    // False when the line stood there already.
    bool TypingSkip();

    void OnDestroy() override { _cts.CancelAndDispose(); }
    static void Describe(ComponentRecord<UITalkBoxPresenter>& record);

private:
    Task<> TalkAsync(std::vector<TextKey> talkTexts, CancellationToken token);
    Task<> WaitForNextAsync(CancellationToken token);
    Task<> ChangeLineAsync(const std::string& trigger, CancellationToken token);
    std::string TextOf(const TextKey& key) const;

    float _typingDelay = 0.2f;
    float _talkBoxNextDuration = 3;
    Handle<Animator> _talkBoxAnimator;
    // The line before, the one that is being written, and what the animation shows in front.
    Handle<UIText> _backText;
    Handle<TextTyper> _centerTextTyper;
    Handle<UIText> _frontText;
    Handle<Button> _talkBoxNextButton;
    std::string _idleName = "Idle", _firstNextTalk = "FirstNextTalk", _nextTalk = "NextTalk";
    Optional<TextRepo> _textRepo;
    CancellationSource _cts;
    bool _inputNextTalk = false;
};

}
