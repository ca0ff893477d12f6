#pragma once

#include "Engine/Core/Errors.h"
#include "Engine/Core/Event.h"

namespace Nimb::Engine {

template <class Signature>
class Slot;

// A question that one answers at a time. An Event tells many, and gets no answer.
template <class Result, class... Arguments>
class Slot<Result(Arguments...)> {
public:
    using Answer = std::function<Result(Arguments...)>;

    // Until the returned subscription goes. Throws an InvalidOperationException while another has the job.
    Subscription Take(Answer answer) {
        if (IsTaken()) throw InvalidOperationException("Somebody answers this already.");
        *_answer = std::move(answer);
        return Subscription([weak = std::weak_ptr(_answer)] {
            if (const auto taken = weak.lock()) *taken = nullptr;
        });
    }
    bool IsTaken() const { return *_answer != nullptr; }

    // Throws an InvalidOperationException when nobody answers.
    Result operator()(Arguments... arguments) const {
        if (!IsTaken()) throw InvalidOperationException("Nobody answers this.");
        // Whoever answers may leave the job on the way.
        const Answer answer = *_answer;
        return answer(std::forward<Arguments>(arguments)...);
    }

private:
    std::shared_ptr<Answer> _answer = std::make_shared<Answer>();
};

}
