/*
 * Shows a notice with a quest's title when the quest becomes completable while the game is
 * running. The daemon subscribes to the quest event bus in its constructor, drops the events that
 * are no news, and lets its template show the notice below the root of its UI layer.
 */
#include "Game/Quests/UIQuestCompleteNoti.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Quests/QuestProgressModel.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger questNoticeLogger("UIQuestCompleteNotiOpenDaemon");
const RegisterComponent<UIQuestCompleteNoti> registeredUIQuestCompleteNoti;
}

void UIQuestCompleteNoti::Describe(ComponentRecord<UIQuestCompleteNoti>& record) {
    record.Fields<&UIQuestCompleteNoti::_questName>();
}

UIQuestCompleteNotiOpenDaemon::UIQuestCompleteNotiOpenDaemon(const Framework::UILayerManager& layers,
                                                             const TextRepo& textRepo, QuestEventBus& events)
    : _root(layers[Framework::UILayerType::QuestCompleteNoti]),
      _textRepo(textRepo),
      _template("UIQuestCompleteNoti", questNoticeLogger) {
    _completable = events.OnChangedToCompletable.Subscribe(
        [this](const QuestProgressModel& quest, QuestMoment moment, QuestCompletion completion) {
            // Later with Fulfilled passes. Any other moment or completion is dropped, and so is a
            // quest that completes by itself.
            const bool isNews = moment == QuestMoment::Later && completion == QuestCompletion::Fulfilled;
            if (!isNews || quest.IsAutoComplete()) return;
            // Show can give null, and then no title is looked up.
            if (auto* notice = _template.Show<UIQuestCompleteNoti>(_root)) {
                notice->LoadContents(_textRepo[quest.QuestMemberInfo.Title]);
            }
        });
}

}
