/*
 * One object shows the footprint notice and tells its callers when the stamp is done. Its two
 * tasks meet in _isCompleted, so starting PlayAsync again also resets what AllCompleteAsync looks
 * at.
 */
#pragma once

#include <string>

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Framework/Screens/Notices/UINoticeFootprint.h"

namespace Nimb::Framework {

class UINoticeFootprintOpener : public Object {
public:
    UINoticeFootprintOpener(const UILayerManager& uiLayerManager, IGainEffectPlayer& effectPlayer,
                            const TextRepo& textRepo, Optional<IFootprintNoticeListener> listener,
                            ISoundPlayer& soundPlayer)
        : _uiLayerManager(uiLayerManager),
          _effectPlayer(effectPlayer),
          _textRepo(textRepo),
          _listener(listener),
          _soundPlayer(soundPlayer) {}

    // Ends when the notice is there. It goes with the token, so that nobody is welcomed to a village that he has left.
    Task<> PlayAsync(std::string userName, bool alreadyVisited, CancellationToken token);
    // Ends when its stamp has landed.
    Task<> AllCompleteAsync(CancellationToken token);

private:
    void Show(const SceneObject& original, const std::string& userName, bool alreadyVisited);
    // Drops the task, because the stamp callback returns nothing; the end is seen through
    // _isCompleted alone.
    void StartGainEff(Vector2 startPos, bool alreadyVisited) { StartGainEffAsync(startPos, alreadyVisited); }
    Task<> StartGainEffAsync(Vector2 startPos, bool alreadyVisited);

    const UILayerManager& _uiLayerManager;
    IGainEffectPlayer& _effectPlayer;
    const TextRepo& _textRepo;
    // May be empty; the close is then reported to nobody.
    const Optional<IFootprintNoticeListener> _listener;
    ISoundPlayer& _soundPlayer;
    // The notice shown last, kept so that the next Show can destroy it if it is still there.
    Handle<UINoticeFootprint> _footprint;
    Subscription _leaving;
    // False from the start of PlayAsync until the stamp effect is over or, on a repeat visit,
    // until the stamp callback runs.
    bool _isCompleted = false;
};

}
