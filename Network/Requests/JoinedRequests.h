#pragma once

#include <unordered_map>

#include "Engine/Tasks/Task.h"

namespace Nimb::Network {

// All who ask for the same thing meanwhile wait for one request, and get its answer or its error.
template <class Key, class T>
class JoinedRequests {
public:
    using Task = Engine::Task<T>;

    // Null when nothing of the key is on its way.
    const Task* Find(const Key& key) const {
        const auto found = _pending->find(key);
        return found == _pending->end() ? nullptr : &found->second;
    }
    // Starts the request unless it is on its way.
    Task Get(const Key& key, const std::function<Task()>& start) {
        if (const Task* pending = Find(key)) return *pending;
        const Task task = start();
        if (task.IsCompleted()) return task;
        _pending->emplace(key, task);
        task.ContinueWith([pending = std::weak_ptr(_pending), key](const Task&) {
            if (const auto requests = pending.lock()) requests->erase(key);
        });
        return task;
    }

private:
    using Pending = std::unordered_map<Key, Task>;
    std::shared_ptr<Pending> _pending = std::make_shared<Pending>();
};

}
