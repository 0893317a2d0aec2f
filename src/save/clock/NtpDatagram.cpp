/*
 * Builds a message from bytes or from header fields, and reads its big-endian numbers and
 * timestamps.
 */
#include "save/clock/NtpDatagram.h"

#include <algorithm>
#include <stdexcept>

namespace {

uint32_t ReadBigEndian(std::string_view data, size_t offset) {
    uint32_t number = 0;
    for (const char byte : data.substr(offset, 4))
        number = number << 8 | uint8_t(byte);
    return number;
}

} // namespace

NtpDatagram::NtpDatagram(std::string_view bytes) {
    if (bytes.size() != Size) throw std::invalid_argument("An NTP message has 48 bytes.");
    std::copy(bytes.begin(), bytes.end(), m_Bytes.begin());
}

// The other bytes stay zero. CLIENT, V4 and NO_WARNING give a first byte of 0x23: 4 << 3 | 3.
NtpDatagram::NtpDatagram(eMode mode, eVersion version, eLeapIndicator leapIndicator) {
    SetMode(mode);
    SetVersion(version);
    SetLeapIndicator(leapIndicator);
}

uint32_t NtpDatagram::ReadNumber(size_t offset) const {
    return ReadBigEndian(Bytes(), offset);
}

uint64_t NtpDatagram::ToTimestamp(std::string_view data, size_t offset) {
    if (offset > data.size() || data.size() - offset < 8) throw std::out_of_range("The message ends before this time.");
    const uint64_t seconds = ReadBigEndian(data, offset);
    const uint64_t fraction = ReadBigEndian(data, offset + 4);
    // The fraction counts 2^-32 seconds: 0x80000000 * 1000 >> 32 gives 500 milliseconds. The
    // product needs the 64 bits.
    return seconds * 1000 + (fraction * 1000 >> 32);
}
