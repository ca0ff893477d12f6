/*
 * Declares a way provider that offers its ways through IWayProvider alone. The constructor only
 * stores what it is given, and GetWays later builds ways whose lambdas read these members. The
 * objects held by reference must therefore outlive both the provider and its ways.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Onboarding/Fwd.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Framework {
struct IFeatureLock;
}

namespace Nimb::Game {

// Declared without its values, which is enough to pass it on as a parameter. The full definition
// must keep the default underlying type, int, to match.
enum class UserProfileTabType;
struct IVillageEditModeStarter;

// To the tools of the village, to other players, and to what players have read and set.
class PlaceWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    // Without a screen there is no way to it.
    PlaceWays(const UserRecord& user, const SegmentRecordSet& segments, const Framework::IFeatureLock& featureLock,
              IVillageEditModeStarter& edit, IUserProfilePopupOpener& profile, IExploreWorldEnterFlow& island,
              Optional<IBlueprintMagazineBridgePanelOpener> magazine, Optional<ISpacePortBridgePanelOpener> spacePort,
              Optional<ISettingsPopupOpener> settings)
        : _user(user),
          _segments(segments),
          _featureLock(featureLock),
          _edit(edit),
          _profile(profile),
          _island(island),
          _magazine(magazine),
          _spacePort(spacePort),
          _settings(settings) {}

    std::vector<Way> GetWays() override;

private:
    Way ToTiles(std::vector<PlayEventType> kinds, VillageEditType tiles);
    Way ToMagazine(std::vector<PlayEventType> kinds, Way::Guide guide);
    // The finger points at the one that the condition names.
    Way ToMagazineCategory();
    Way ToOwnProfile(std::vector<PlayEventType> kinds, UserProfileTabType tab, Way::Guide guide);
    Way ToSettings();
    Way ToSpacePort(std::vector<PlayEventType> kinds, Way::Guide guide);
    // Asked anew by each IsOpen of a space port way, so a port that starts or stops running counts
    // at once.
    bool HasSpacePort() const;

    const UserRecord& _user;
    const SegmentRecordSet& _segments;
    const Framework::IFeatureLock& _featureLock;
    IVillageEditModeStarter& _edit;
    IUserProfilePopupOpener& _profile;
    IExploreWorldEnterFlow& _island;
    // The three optional screens may be empty. Each is tested in the IsOpen of its way, so a
    // missing screen closes that way and leaves the others as they are.
    const Optional<IBlueprintMagazineBridgePanelOpener> _magazine;
    const Optional<ISpacePortBridgePanelOpener> _spacePort;
    const Optional<ISettingsPopupOpener> _settings;
};

}
