/*
 * Passes the letter's parts on unchanged, in this order, to the Java class that sends it; callers
 * get no result back.
 */
#include "native/EmailManager.h"

#include "engine/phone/Java.h"

void EmailManager::SendEmail(std::string_view receivers, std::string_view subject, std::string_view body,
                             bool hasAttachment, std::string_view attachmentPath, std::string_view attachmentName,
                             std::string_view attachmentMimeType, bool isHtml) {
    Engine::JavaClass("com.Sharing.SharingManager")
        .Call("SendEmail", receivers, subject, body, hasAttachment, attachmentPath, attachmentName, attachmentMimeType,
              isHtml);
}
