/*
 * Keeps one start per mode in a map that is built at its first use, so static registrations may
 * run in any order; a second for the same key is ignored.
 */
#include "Server/Tests/ModeStarts.h"

#include <map>

namespace Nimb::Server {

namespace {

std::map<Base::GameModeKey, RegisterModeStart::Start>& Registered() {
    static std::map<Base::GameModeKey, RegisterModeStart::Start> registered;
    return registered;
}

}

RegisterModeStart::RegisterModeStart(const Base::GameModeKey& key, Start start) { Registered().emplace(key, start); }

RegisterModeStart::Start RegisterModeStart::Find(const Base::GameModeKey& key) {
    const auto found = Registered().find(key);
    return found == Registered().end() ? nullptr : found->second;
}

}
