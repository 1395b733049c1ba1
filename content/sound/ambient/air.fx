# Air between the sounds. A loop as long as it says; what runs past its end goes on at its beginning.

effect meadow kind=air loop=25 loudness=-38
  noise volume=0>0.6@5>0.4@9>0.7@14>0@20 band=420 sharp=0.5 pan=-25                           # two winds that pass each other
  noise volume=0>0.5@6>0.7@10>0.4@15>0@20 band=560 sharp=0.5 pan=25 at=12.5
  tone  times=9 pitch=3300>4200@0.05>3100@0.11 volume=0>1@0.02>0.2@0.07>0.8@0.09>0@0.14 gain=-20 pan=-45
  tone  times=5 pitch=2700>2500@0.5 vibrato=24 depth=0.09 volume=0>0.7@0.06>0.5@0.4>0@0.5 gain=-24 pan=50
  tone  times=3 pitch=1020>880@0.12>890@0.4 volume=0>0.9@0.04>0@0.12>0.8@0.2>0@0.5 gain=-24 pan=10       # a cuckoo who can't be bothered
