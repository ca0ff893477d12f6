/*
 * Turns the failures of the version check and of the sync into Korean sentences, the former for
 * the log of Syncer, the latter as the message of a SyncException.
 */
#include "Data/Patches/SyncResult.h"

#include "Engine/Core/EnumNames.h"

namespace Nimb::Data {

std::string ToReadableString(CheckVersionErrorCode code) {
    switch (code) {
        using enum CheckVersionErrorCode;
        case MergeStageDirectory: return "스테이지 디렉터리를 합치는데 실패했습니다.";
        case VersionRequestFailed: return "버전 요청에 실패하였습니다.";
        case CannotDeleteCorruptedRootDirectory: return "손상된 루트디렉터리 제거에 실패하였습니다.";
        case UnknownLocalVersion: return "기기에 알 수 없는 버전의 패치가 저장되어있습니다.";
        case SizeRequestFailed: return "패치용량 응답이 실패하였습니다.";
        case MissingContent: return "컨텐츠 리스트 검증에 실패했습니다.";
    }
    // All enumerators return above, so only a number cast to the enum gets here.
    return EnumName(code);
}

std::string ToReadableString(SyncExceptionType type) {
    switch (type) {
        using enum SyncExceptionType;
        case Unknown: return "알 수 없는 예외입니다.";
        case InvalidSyncerState: return "유효하지 않은 상태입니다.";
        case CheckVersion: return "버전정보 요청도중 에러가 발생했습니다.";
        case DownloadingDirectoryCreate: return "다운로드 디렉터리 생성에 실패했습니다.";
        case SendDownloadRequest: return "다운로드 요청을 보내는데 실패했습니다.";
        case DownloadHttp: return "Http 요청 문제로 파일 다운로드에 실패했습니다.";
        case DownloadNetwork: return "네트워크 문제로 파일 다운로드에 실패했습니다.";
        case MismatchChecksum: return "파일 해시값이 기대하던 것과 다릅니다.";
        case DeleteObsoleteStageDirectory: return "오래된 스테이지 디렉터리 제거에 실패했습니다.";
        case ExtractZipFile: return "압축 해제에 실패했습니다.";
        // This sentence and the next are the same as for MergeStageDirectory and MissingContent in
        // the version check, so a change of wording concerns both functions.
        case MergeStageDirectory: return "스테이지 디렉터리를 합치는데 실패했습니다.";
        case ValidateContentList: return "컨텐츠 리스트 검증에 실패했습니다.";
    }
    return EnumName(type);
}

}
