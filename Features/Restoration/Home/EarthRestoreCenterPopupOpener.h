/*
 * Declares the entry point for opening the home, with one public call and two private branches.
 * OpenAsync awaits the branch it picks, so its task also covers the flow or popup call that the
 * branch waits for. The opener stores no state of its own between calls and asks the robot records
 * each time.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Restoration/Fwd.h"
#include "Game/Flows/Fwd.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/WayHome.h"

namespace Nimb::Game {

struct ISegmentFocusCameraTweener;

// Leads to what comes next on the way to a higher level: the missions, the tickets that shorten the work, or the
// celebration.
class EarthRestoreCenterPopupOpener : public Object, public IEarthRestoreCenterPopupOpener {
public:
    using Interfaces = Types<IEarthRestoreCenterPopupOpener>;

    EarthRestoreCenterPopupOpener(Framework::PopupOpener& popupOpener, const CleanRobotRecordSet& cleanRobotRecordSet,
                                  ILevelUpFlow& levelUpFlow, const IClock& clock,
                                  UITimeTicketPopupOpener& timeTicketPopupOpener,
                                  ISegmentFocusCameraTweener& segmentFocusCameraTweener, IWayHome& home,
                                  Container& container)
        : _popupOpener(popupOpener),
          _cleanRobotRecordSet(cleanRobotRecordSet),
          _levelUpFlow(levelUpFlow),
          _clock(clock),
          _timeTicketPopupOpener(timeTicketPopupOpener),
          _segmentFocusCameraTweener(segmentFocusCameraTweener),
          _home(home),
          _container(container) {}

    // With focusSegment the player is first brought back to the home village. The camera is turned
    // to the home only on the missions branch.
    Task<> OpenAsync(bool focusSegment) override;

private:
    Task<> OpenMissionsAsync(bool focusSegment);
    Task<> OpenWorkAsync(const CleanRobotRecord& robot);

    Framework::PopupOpener& _popupOpener;
    const CleanRobotRecordSet& _cleanRobotRecordSet;
    ILevelUpFlow& _levelUpFlow;
    const IClock& _clock;
    UITimeTicketPopupOpener& _timeTicketPopupOpener;
    ISegmentFocusCameraTweener& _segmentFocusCameraTweener;
    IWayHome& _home;
    // Needed at run time, as the ticket servant is made for one robot whose id is known only then.
    Container& _container;
};

}
