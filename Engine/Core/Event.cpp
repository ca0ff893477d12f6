/*
 * Keeps the entries of an event in a list that is created with the first of them. An entry that
 * goes is flagged as well as erased, because a running call walks a copy of the list and can skip
 * it only by the flag.
 */
#include "Engine/Core/Event.h"

namespace Nimb::Engine {

void AnyEvent::Clear() {
    if (!_list) return;
    for (const auto& entry : *_list) entry->removed = true;
    _list->clear();
}

Subscription AnyEvent::Append(std::shared_ptr<AnyEntry> entry) {
    Entries().push_back(entry);
    // The list is held weakly, so a subscription may outlive its event.
    return Subscription([list = std::weak_ptr(_list), entry] {
        entry->removed = true;
        if (const auto entries = list.lock()) std::erase(*entries, entry);
    });
}

void AnyEvent::AppendNamed(std::shared_ptr<AnyEntry> entry) {
    // Entries whose target has gone are dropped here, or they would pile up.
    std::erase_if(Entries(), [](const auto& other) { return other->name && !other->target; });
    Entries().push_back(std::move(entry));
}

AnyEvent::List& AnyEvent::Entries() {
    if (!_list) _list = std::make_shared<List>();
    return *_list;
}

}
