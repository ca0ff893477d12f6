#pragma once

#include <functional>

#include "Engine/Core/Event.h"

namespace Nimb::Model {

// An event that wants an answer: Question<Task<bool>()>. The newest of those who are there gives it.
template <class Signature>
class Question;

template <class Answer, class... Arguments>
class Question<Answer(Arguments...)> {
public:
    using Callback = std::function<Answer(Arguments...)>;

    Engine::Subscription Subscribe(Callback callback) {
        const auto entry = std::make_shared<Callback>(std::move(callback));
        _callbacks->push_back(entry);
        return Engine::Subscription([all = std::weak_ptr(_callbacks), entry] {
            if (const auto callbacks = all.lock()) std::erase(*callbacks, entry);
        });
    }
    bool HasListeners() const { return !_callbacks->empty(); }
    // Only while there are listeners.
    Answer operator()(Arguments... arguments) const {
        const auto callback = _callbacks->back();
        return (*callback)(std::forward<Arguments>(arguments)...);
    }

private:
    std::shared_ptr<std::vector<std::shared_ptr<Callback>>> _callbacks =
        std::make_shared<std::vector<std::shared_ptr<Callback>>>();
};

}
