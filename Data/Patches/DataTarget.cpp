/*
 * Builds the addresses of an archive and its companions: from the versions A and B it makes
 * "A_B.zip", and without a local version "B.zip".
 */
#include "Data/Patches/DataTarget.h"

#include "Data/Patches/LocalVersionLoader.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Data {

DataTarget::DataTarget(std::string origin, std::string localCommit, std::string targetCommit)
    : _origin(std::move(origin)), _localCommit(std::move(localCommit)), _targetCommit(std::move(targetCommit)) {
    // Looks at the member, because the parameter has been moved from.
    if (!IsDataVersion(_targetCommit)) throw FormatException("The server names no version of the data.");
}

std::string DataTarget::Url(const char* extension) const {
    return _origin + (_localCommit.empty() ? "" : _localCommit + "_") + _targetCommit + extension;
}

}
