/*
 * Presents lines through the current feed and changes that feed and the speaker. A line waits
 * until a change is over, falls back to the talk box if there is no feed, and picks a speaker if
 * the talk box has none. A change takes the old feed away, makes the new one and plays its entry,
 * with a flag raised all the while that holds back lines and other changes.
 */
#include "Base/Types/DebugLogger.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Dialogues/Characters/CharacterRepo.h"
#include "Features/Dialogues/Feeds/UISubtitleLayer.h"
#include "Features/Dialogues/Feeds/UITalkBox.h"
#include "Features/Dialogues/Player/DialogueFlowExecutor.h"
#include "Features/Dialogues/Stage/StageDirector.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger dialogueFeedLogger("DialogueFlowExecutor");
}

Task<> DialogueFlowExecutor::PresentTextAsync(std::string text) {
    co_await IfAlive(*this, WaitForFeedChange());
    if (!_currentFeed) {
        dialogueFeedLogger.Error("지정된 TextFeed 가 없습니다. TalkBox 를 사용합니다.");
        co_await IfAlive(*this, ChangeFeedAsync(TextFeedType::TalkBox));
    }
    // Only the talk box needs a speaker, so other feeds skip this.
    if (_currentFeed->Type() == TextFeedType::TalkBox && !_talkBox->Speaker()) {
        dialogueFeedLogger.Error("TalkBox 에 지정된 화자가 없습니다. 적당한 화자를 선택합니다.");
        co_await IfAlive(*this, SetSpeakerAsync(FindSpeaker()));
    }
    co_await _currentFeed->PresentAsync(std::move(text));
}

std::shared_ptr<const Character> DialogueFlowExecutor::FindSpeaker() const {
    const CharacterOnStage* oldest = _stageDirector->TryGetOldestCharacterOnStage();
    return oldest ? oldest->Character : _characterRepo->GetSystem();
}

Task<> DialogueFlowExecutor::SetSpeakerAsync(const std::shared_ptr<const Character>& character) {
    const Character* speaker = _talkBox->Speaker();
    // The same speaker again changes nothing, and the highlight is not renewed either.
    if (speaker && speaker->Key == character->Key) return {};
    // Done before the task is returned, so callers that drop the task still have the new speaker
    // in place.
    _talkBox->SetSpeaker(character, _stageDirector->SideOf(character->Key));
    return character->IsMe() ? Task<>() : _stageDirector->HighlightCharacterExclusiveAsync(character->Key);
}

Task<> DialogueFlowExecutor::ChangeFeedAsync(TextFeedType feedType) {
    // Comes before the comparison, which would otherwise look at a feed that is just being
    // replaced.
    co_await IfAlive(*this, WaitForFeedChange());
    if (_currentFeed && _currentFeed->Type() == feedType) co_return;
    _isChangingFeed = true;
    // Lines wait for it, also when the new feed cannot be made.
    const Subscription changed([flow = Handle(this)] {
        if (flow) flow->_isChangingFeed = false;
    });
    // Not awaited, so the old feed leaves while the new one is being made. The current feed is
    // null from here on, and if the making fails, the next line falls back to the talk box.
    ExitFeedAsync();
    _currentFeed = co_await IfAlive(*this, CreateFeedAsync(feedType));
    // The flag falls only after this, when the coroutine ends, so no line is presented during the
    // entry.
    co_await _currentFeed->PlayEnterAsync();
}

Task<ITextFeed*> DialogueFlowExecutor::CreateFeedAsync(TextFeedType feedType) {
    switch (feedType) {
        // This feed and the talk box exist already and are returned without a wait; only the
        // subtitles come from their manager.
        case TextFeedType::None: co_return &_noneTextFeed;
        case TextFeedType::TalkBox: co_return &*_talkBox;
        case TextFeedType::Subtitle: co_return co_await _subtitleManager->InstantiateAsync(_subtitleRoot);
    }
    throw ArgumentOutOfRangeException("feedType");
}

Task<> DialogueFlowExecutor::WaitForFeedChange() {
    // The handle ends the wait when the executor is destroyed, and keeps the condition from
    // reading a member that is gone. Callers then find out through IfAlive.
    return WaitWhile([flow = Handle(this)] { return flow && flow->_isChangingFeed; });
}

Task<> DialogueFlowExecutor::ExitFeedAsync() {
    // Cleared before the exit is played, so a second call finds no feed and completes at once.
    const Handle<ITextFeed> feed = std::exchange(_currentFeed, nullptr);
    return feed ? feed->PlayExitAsync() : Task<>();
}

}
