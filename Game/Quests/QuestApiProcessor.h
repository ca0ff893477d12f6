#pragma once

#include "Engine/Tasks/Task.h"
#include "Game/Quests/Fwd.h"

namespace Nimb::Game {

// Tells the server what only the client can see of a quest.
class QuestApiProcessor : public Object {
public:
    QuestApiProcessor(Network::IQuestApi& questApi, Transactor& transactor)
        : _questApi(questApi), _transactor(transactor) {}

    Task<> UserQuestActionCompleteAsync(PlayEventType event);

private:
    Network::IQuestApi& _questApi;
    Transactor& _transactor;
};

}
