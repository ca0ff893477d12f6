/*
 * Turns a creator grade given by name into the grade value that its command carries.
 */
#include "Model/Transactions/Commands/CreatorCommands.h"

#include "Model/Records/Wire/Users.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

UpdateCreatorGradeCommand::UpdateCreatorGradeCommand(std::string_view grade) : CreatorGrade(GetCreatorGrade(grade)) {}

}
