/*
 * Copies the profile of a city's owner from the message into a flat record, together with the slot
 * that the caller gives.
 */
#include "Model/Records/Cities/CityRatingProfileModel.h"

#include "Data/Texts/RichTextHelper.h"
#include "Model/Records/Wire/Users.h"
#include "Protocol/Entities/Profile.pb.h"

namespace Nimb::Model {

// The image key takes the Mid member, not the message field, so Mid must be initialised before it.
// The order of declaration in the struct sees to that. The slot number of the image is cast to its
// enum as it comes.
CityRatingProfileModel::CityRatingProfileModel(CityRatingSlotIndex slotIndex,
                                               const Protocol::ProtoProfileTypeD& profile)
    : SlotIndex(slotIndex),
      Mid(profile.mid()),
      Name(RichTextHelper::AsWritten(profile.username())),
      SerialTag(profile.serialtag()),
      Mypo(GetAppearance(profile)),
      CreatorGrade(GetCreatorGrade(profile.creatorgrade())),
      CreatorExp(profile.creatorexp()),
      TotalVisitHomeCount(profile.totalvisithomecount()),
      TotalVillageLikeCount(profile.totalvillagelikecount()),
      RepresentativeImageKey{Mid, static_cast<RepresentativeImageSlotType>(profile.representativeimageurl().slotid())},
      RepresentativeImageUrl(profile.representativeimageurl().url()),
      ReceiveFollowCount(profile.receivefollowcount()),
      AmIFollowingTheUser(profile.followtheuser()),
      AmILikingTheVillage(profile.likethevillage()),
      Address(profile.homeaddress()) {}

}
