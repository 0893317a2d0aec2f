/*
 * Keeps a message in its wire form and decodes a field only when it is asked for. The getters and
 * setters work directly on the byte array, so Bytes can be sent as it is and a received message
 * needs no separate parsing step. Numbers of several bytes go through ReadNumber and ToTimestamp,
 * which turn the network's byte order into the machine's.
 */
#pragma once
// The 48 bytes that a time server is asked with and answers with.

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

class NtpDatagram {
public:
    static constexpr size_t Size = 48;
    // The order of the names in these three enums matters: their values are the bits on the wire.
    enum class eLeapIndicator { NO_WARNING, PLUS_ONE_SECOND, MINUS_ONE_SECOND, RESERVED };
    enum class eVersion { UNSPECIFIED, V1, V2, V3, V4 };
    enum class eMode {
        RESERVED,
        SYMMETRIC_ACTIVE,
        SYMMETRIC_PASSIVE,
        CLIENT,
        SERVER,
        BROADCAST,
        NTP_CONTROL_MESSAGE,
        RESERVED_FOR_PRIVATE_USE
    };

    // Throws std::invalid_argument for another size.
    explicit NtpDatagram(std::string_view bytes);
    NtpDatagram(eMode mode, eVersion version, eLeapIndicator leapIndicator);
    std::string Bytes() const { return std::string(m_Bytes.begin(), m_Bytes.end()); }

    // The first byte holds three fields: two bits of leap indicator at the top, three of version,
    // three of mode. 0x24 is therefore NO_WARNING, V4 and SERVER.
    eLeapIndicator LeapIndicator() const { return eLeapIndicator(m_Bytes[0] >> 6); }
    eVersion Version() const { return eVersion(m_Bytes[0] >> 3 & 7); }
    eMode Mode() const { return eMode(m_Bytes[0] & 7); }
    uint8_t Stratum() const { return m_Bytes[1]; }
    uint8_t Poll() const { return m_Bytes[2]; }
    int8_t Precision() const { return int8_t(m_Bytes[3]); }
    // Each mask clears the field's own bits and keeps its neighbours', so these three setters work
    // in any order.
    void SetLeapIndicator(eLeapIndicator leap) { m_Bytes[0] = uint8_t((m_Bytes[0] & 0x3F) | int(leap) << 6); }
    void SetVersion(eVersion version) { m_Bytes[0] = uint8_t((m_Bytes[0] & 0xC7) | int(version) << 3); }
    void SetMode(eMode mode) { m_Bytes[0] = uint8_t((m_Bytes[0] & 0xF8) | int(mode)); }
    void SetStratum(uint8_t stratum) { m_Bytes[1] = stratum; }
    void SetPoll(uint8_t poll) { m_Bytes[2] = poll; }
    void SetPrecision(int8_t precision) { m_Bytes[3] = uint8_t(precision); }

    uint32_t RootDelay() const { return ReadNumber(4); }
    uint32_t RootDispersion() const { return ReadNumber(8); }
    uint32_t ReferenceID() const { return ReadNumber(12); }
    // Milliseconds since 1900.
    uint64_t ReferenceTimestamp() const { return ToTimestamp(Bytes(), 16); }
    uint64_t OriginTimestamp() const { return ToTimestamp(Bytes(), 24); }
    uint64_t ReceiveTimestamp() const { return ToTimestamp(Bytes(), 32); }
    uint64_t TransmitTimestamp() const { return ToTimestamp(Bytes(), 40); }

    // Throws std::out_of_range when the data ends before the timestamp does.
    static uint64_t ToTimestamp(std::string_view data, size_t offset);

private:
    uint32_t ReadNumber(size_t offset) const;

    // Starts as zeros, which the field setters rely on for the bits they keep.
    std::array<uint8_t, Size> m_Bytes{};
};
