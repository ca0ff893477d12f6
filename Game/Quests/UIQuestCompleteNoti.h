/*
 * Pairs a component that does no more than hold the text for a quest's name with the daemon that
 * decides when it appears. The daemon listens from its construction until Dispose.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Screens/Notices/NoticeTemplate.h"
#include "Game/Quests/QuestEventBus.h"

namespace Nimb::Framework {
class UILayerManager;
}

namespace Nimb::Game {

class UIQuestCompleteNoti : public Component {
public:
    void LoadContents(const std::string& questName) { _questName->Text = questName; }
    static void Describe(ComponentRecord<UIQuestCompleteNoti>& record);

private:
    Handle<UIText> _questName;
};

// Tells players of a quest that they can complete now.
class UIQuestCompleteNotiOpenDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    UIQuestCompleteNotiOpenDaemon(const Framework::UILayerManager& layers, const TextRepo& textRepo,
                                  QuestEventBus& events);
    void Dispose() override { _completable.Dispose(); }

private:
    // The root and the text repo are only referenced, so both must outlive the daemon.
    RectTransform& _root;
    const TextRepo& _textRepo;
    Framework::NoticeTemplate _template;
    // Its handler captures the daemon, so it must end before the daemon does.
    Subscription _completable;
};

}
