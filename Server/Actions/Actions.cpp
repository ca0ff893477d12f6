/*
 * Gathers the functions that RegisterCalls objects hand in, and runs each of them to fill one
 * CallTable.
 */
#include "Server/Actions/Actions.h"

#include "Server/Calls/CallTable.h"

namespace Nimb::Server {

namespace {

std::vector<RegisterCalls::Add>& Registered() {
    // Made on first use, as registering objects in other files may be constructed before this
    // file's own statics.
    static std::vector<RegisterCalls::Add> registered;
    return registered;
}

}

RegisterCalls::RegisterCalls(Add add) { Registered().push_back(add); }

CallTable AllActions() {
    CallTable calls;
    for (const RegisterCalls::Add add : Registered()) add(calls);
    return calls;
}

}
