/*
 * Declares one opener for each sharing popup. Each takes a PopupOpener in its constructor and
 * keeps only a reference, so that object has to outlive it. Three openers name their interface in
 * Interfaces, so that other code can ask for the popup without knowing the class; the one for play
 * maps has none and is asked for by its own type.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Sharing/Fwd.h"
#include "Game/Openers/Attractions.h"
#include "Game/Openers/Blueprints.h"

// Each ends when its popup is open.
namespace Nimb::Game {

class ShareAttractionPopupOpener : public Object, public IShareAttractionPopupOpener {
public:
    using Interfaces = Types<IShareAttractionPopupOpener>;

    explicit ShareAttractionPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}
    Task<> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord, std::function<void()> showTimelapse) override;

private:
    Framework::PopupOpener& _popupOpener;
};

class ShareBlueprintPopupOpener : public Object, public IShareBlueprintPopupOpener {
public:
    using Interfaces = Types<IShareBlueprintPopupOpener>;

    explicit ShareBlueprintPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}
    // Reads both arguments before it first waits, so they need not last until the popup is open.
    Task<> OpenAsync(const BlueprintRecord& blueprint, const UserInfoRecord& maker) override;

private:
    Framework::PopupOpener& _popupOpener;
};

class ShareHelpSpecialBlockPopupOpener : public Object, public IShareHelpSpecialBlockPopupOpener {
public:
    using Interfaces = Types<IShareHelpSpecialBlockPopupOpener>;

    explicit ShareHelpSpecialBlockPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}
    // The container is handed on by reference to the popup opener, so it must live while the popup
    // opens.
    Task<> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord, Container& container) override;

private:
    Framework::PopupOpener& _popupOpener;
};

class SharePlayMapPopupOpener : public Object {
public:
    explicit SharePlayMapPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}
    Task<> OpenAsync(std::shared_ptr<PlayMapInfoRecord> playMapInfoRecord, UserInfoRecord ownerUserInfo);

private:
    Framework::PopupOpener& _popupOpener;
};

}
