/*
 * Keeps a stack of callbacks for the back key and asks them from newest to oldest until one
 * returns true. The kinds of Push differ only in how they wrap the action and where they insert
 * it. List and running Invoke share the entries, so a callback may push or erase while the key is
 * being handled.
 */
#include "Framework/System/BackKey/BackKeyHandler.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"

namespace Nimb::Framework {

namespace {

constexpr DebugLogger backKeyHandlerLogger("BackKeyHandler");

bool DoNothing() { return true; }

}

void BackKeyHandler::Push(const Object& owner, Callback callback, std::string nameForLog) {
    _callbacks.push_back(MakeEntry(owner, std::move(callback), std::move(nameForLog)));
}

void BackKeyHandler::Push(const Object& owner, Action action) {
    // Taken before the move, and from the action itself: the wrapper made by Handled would give
    // its own name.
    std::string name = GetNiceName(action.target_type());
    Push(owner, Handled(std::move(action)), std::move(name));
}

void BackKeyHandler::PushOptional(const Object& owner, Callback callback) {
    std::string name = GetNiceName(callback.target_type());
    Push(owner, std::move(callback), std::move(name));
}

void BackKeyHandler::PushOneShot(const Object& owner, Action action) {
    std::string name = GetNiceName(action.target_type());
    const auto run = [this, &owner, action = std::move(action)] {
        // Erase takes the newest entry of the owner, so it runs before the action; afterwards it
        // could hit one that the action has just pushed. The copy in Invoke keeps this lambda
        // alive meanwhile.
        Erase(owner);
        action();
        return true;
    };
    Push(owner, run, std::move(name));
}

void BackKeyHandler::PushDoNothing(const Object& owner) {
    Push(owner, &DoNothing, owner.ToString() + "->PushDoNothing");
}

void BackKeyHandler::PushFallback(const Object& owner, Action action) {
    std::string name = GetNiceName(action.target_type());
    // A later fallback goes below the earlier ones and is asked after them.
    _callbacks.insert(_callbacks.begin(), MakeEntry(owner, Handled(std::move(action)), std::move(name)));
}

void BackKeyHandler::Erase(const Object& owner) {
    const auto newest =
        std::find_if(_callbacks.rbegin(), _callbacks.rend(), [&](const Entry& entry) { return entry->Obj == &owner; });
    // base() points one past the element found, hence prev. For owners A, B, A, erasing A removes
    // the last. An owner without entries changes nothing.
    if (newest != _callbacks.rend()) Remove(std::prev(newest.base()));
}

bool BackKeyHandler::Invoke() {
    // Callbacks push and erase, and the last one may destroy this handler.
    const std::vector<Entry> entries = _callbacks;
    for (auto at = entries.rbegin(); at != entries.rend(); ++at) {
        const Entry& entry = *at;
        // Erased by a callback earlier in this run, but still in the copy.
        if (entry->IsErased) continue;
        if (entry->Life) {
            // Return at once, without touching a member, since the handler may be gone by now.
            if (entry->Callback()) return true;
            continue;
        }
        backKeyHandlerLogger.Error("Registered object is destroyed: " + entry->NameForLog);
        // Not marked as erased, so it is still in the list and find succeeds.
        Remove(std::find(_callbacks.begin(), _callbacks.end(), entry));
    }
    return false;
}

std::string BackKeyHandler::GetNiceName(const std::type_info& method) {
    // Such as "Nimb.Framework.PopupStack.Open(int).{lambda()#1}".
    std::string name = FullTypeName(method);
    // The example becomes "Nimb.Framework.PopupStack.Open" here, and the last two parts,
    // "PopupStack.Open", are returned. A name with fewer than two dots is returned whole.
    name = name.substr(0, name.find('('));
    const std::size_t dot = name.rfind('.');
    if (dot == std::string::npos || dot == 0) return name;
    const std::size_t before = name.rfind('.', dot - 1);
    return before == std::string::npos ? name : name.substr(before + 1);
}

BackKeyHandler::Entry BackKeyHandler::MakeEntry(const Object& owner, Callback callback, std::string nameForLog) {
    return std::make_shared<CallbackInfo>(
        CallbackInfo{&owner, Handle<const Object>(owner), std::move(callback), std::move(nameForLog)});
}

BackKeyHandler::Callback BackKeyHandler::Handled(Action action) {
    return [action = std::move(action)] {
        action();
        return true;
    };
}

void BackKeyHandler::Remove(std::vector<Entry>::iterator entry) {
    (*entry)->IsErased = true;
    _callbacks.erase(entry);
}

}
