#pragma once

#include <functional>
#include <unordered_map>

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Framework {

// Loads each thing once, however many ask for it at the same time. A failure reaches all who wait, and is tried again
// by whoever asks next.
template <class Key, class Result>
class AsyncOperationCache : public Engine::Object {
public:
    Engine::Task<Result> GetAsync(const Key& key) {
        const auto known = _requests.find(key);
        if (known != _requests.end()) return known->second;
        const Engine::Task<Result> request = ExecuteAsync(key);
        _requests.insert_or_assign(key, request);
        request.ContinueWith([cache = Engine::Handle<AsyncOperationCache>(this), key](const auto& ended) {
            if (cache && ended.Error()) cache->_requests.erase(key);
        });
        return request;
    }

protected:
    virtual Engine::Task<Result> ExecuteAsync(Key key) = 0;

private:
    std::unordered_map<Key, Engine::Task<Result>> _requests;
};

}
