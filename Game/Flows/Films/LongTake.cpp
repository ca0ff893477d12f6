/*
 * Registers the handles of a film component and turns the end of a film task into a bool.
 */
#include "Game/Flows/Films/LongTake.h"

#include "Engine/Core/Log.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

void LongTake::Describe(ComponentRecord<LongTake>& record) {
    using Self = LongTake;
    record.Fields<&Self::Director, &Self::Camera>();
}

Task<bool> TryPlayAsync(Task<> film) {
    try {
        co_await film;
        // Cancellation is an ordinary end and is not logged.
        co_return true;
    } catch (const OperationCancelledException&) {
    } catch (...) {
        Log::Exception(std::current_exception());
    }
    co_return false;
}

}
