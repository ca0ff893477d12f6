/*
 * Declares a stack of requests for each of three HUD parts, a collection that addresses them
 * together and a scope that hides them for as long as it lives. Whoever makes a request has to
 * withdraw it with the same key. The collection refers to the stacks and owns none, so requests
 * made through it and directly on a stack meet in the same place.
 */
#pragma once

#include "Base/Scenes/ActiveStack.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Hud/Fwd.h"
#include "Game/Openers/Hud.h"

// Each part of the interface over the world is shown or hidden as its newest request wants it. A lock lets what is
// shown be, whatever is asked for meanwhile.
namespace Nimb::Game {

class TopLeftGroupActiveStack : public Object {
public:
    explicit TopLeftGroupActiveStack(const HudViews& views);

    void Set(const FlagOwner& key, bool active);
    // Without any request it is hidden.
    void Unset(const FlagOwner& key);
    void SetLock(bool isLocked) { _lockedSet = isLocked; }
    bool IsAtRest() const { return _active && !_lockedSet; }
    // Hands the current state to the view without comparing, whereas Change returns early if
    // nothing differs.
    void SyncVisibility();

private:
    void Change(bool active);

    Handle<UITopLeftGroup> _topLeftGroup;
    ObjectStackFlag<> _flag;
    // Counts as shown until a request says otherwise. The constructor does not tell the view, so a
    // first request for true changes nothing and does not reach it.
    bool _active = true;
    bool _lockedSet = false;
};

// The parts of the upper right corner.
struct TopRightParts {
    bool Currency = false;
    bool Menu = false;
    bool CityRating = false;
    bool RightButtons = false;

    // A part added to this struct has to be added here and in Any as well, or it would stay false
    // here and go unnoticed there.
    static constexpr TopRightParts All(bool active) { return {active, active, active, active}; }
    constexpr bool Any() const { return Currency || Menu || CityRating || RightButtons; }
    constexpr bool operator==(const TopRightParts&) const = default;
};

class TopRightGroupActiveStack : public Object {
public:
    explicit TopRightGroupActiveStack(const HudViews& views);

    void Set(const FlagOwner& key, TopRightParts parts);
    void Unset(const FlagOwner& key);
    void SetLock(bool isLocked) { _lockedSet = isLocked; }
    // A single hidden part is enough to end the rest: with Menu off, the parts no longer equal
    // All(true).
    bool IsAtRest() const { return _active == TopRightParts::All(true) && !_lockedSet; }
    void SyncVisibility();

private:
    void Change(TopRightParts parts);

    Handle<UITopRightGroup> _activeGroup;
    ObjectStackFlag<TopRightParts> _flag;
    TopRightParts _active = TopRightParts::All(true);
    bool _lockedSet = false;
};

class GlobalTabBarActiveStack : public Object {
public:
    explicit GlobalTabBarActiveStack(const HudViews& views);

    // While it is locked, requests are lost.
    void Set(const FlagOwner& key, bool active);
    void Unset(const FlagOwner& key) { _activeStack.Unset(key); }
    void SetLock(bool isLocked) { _lockedSet = isLocked; }
    bool IsAtRest() const { return _activeStack.IsActive() && !_lockedSet; }

private:
    // Holds both the requests and the resulting state, so this class needs no flag stack or active
    // flag of its own.
    ActiveStack _activeStack;
    bool _lockedSet = false;
};

class GlobalUIActiveStackCollection : public Object, public IGlobalUIActiveStackCollection {
public:
    using Interfaces = Types<IGlobalUIActiveStackCollection>;
    GlobalUIActiveStackCollection(TopRightGroupActiveStack& topRight, TopLeftGroupActiveStack& topLeft,
                                  GlobalTabBarActiveStack& tabBar)
        : TopRight(topRight), TopLeft(topLeft), TabBar(tabBar) {}

    void SetAll(const FlagOwner& key, bool active) override;
    void UnsetAll(const FlagOwner& key) override;
    void SetLockAll(bool isLocked);
    // All is shown, and nobody locks it.
    bool IsAtRest() const { return TopRight.IsAtRest() && TopLeft.IsAtRest() && TabBar.IsAtRest(); }

    // These stacks live elsewhere and have to outlive the collection.
    TopRightGroupActiveStack& TopRight;
    TopLeftGroupActiveStack& TopLeft;
    GlobalTabBarActiveStack& TabBar;
};

// Hides all of it while this lives.
class GlobalUIActiveStackCollectionAllInactiveScope {
public:
    GlobalUIActiveStackCollectionAllInactiveScope(GlobalUIActiveStackCollection& collection, FlagOwner key)
        : _collection(collection), _key(std::move(key)) {
        // Reads the member, since the parameter key has already been moved from.
        collection.SetAll(_key, false);
    }
    ~GlobalUIActiveStackCollectionAllInactiveScope() {
        // The collection may be destroyed before this scope ends. Its handle is then empty, and
        // there is no request left to withdraw.
        if (_collection) _collection->UnsetAll(_key);
    }
    // A copy would hold the same key, and the first of the two to end would withdraw the request
    // while the other still needs it.
    GlobalUIActiveStackCollectionAllInactiveScope(const GlobalUIActiveStackCollectionAllInactiveScope&) = delete;
    GlobalUIActiveStackCollectionAllInactiveScope& operator=(const GlobalUIActiveStackCollectionAllInactiveScope&) =
        delete;

private:
    Handle<GlobalUIActiveStackCollection> _collection;
    FlagOwner _key;
};

}
